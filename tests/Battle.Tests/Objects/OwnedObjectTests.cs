/*
 * Tests objects whose life or place depends on another entity. A test creates one with
 * CreateObject, usually with the character as its owner, then moves, kills or destroys the partner
 * and checks place, buffs, records and logged names. Binding is the delicate part, because the
 * functions it calls can bind again while a change is under way. Reading LoggedNames empties the
 * log, so names are compared phase by phase, and a missing Run before an assertion means that the
 * effect must be immediate.
 */
namespace Skirmish.Battle.Tests;

/// <summary>
/// Objects that belong to an entity: attached to it, destroyed with it, or recording the units that it damages.
/// </summary>
public sealed class OwnedObjectTests : MapObjectFixture
{
    [Fact]
    public void An_attached_object_keeps_its_offset_to_the_target()
    {
        var other = CreateUnit(9);
        var binder = CreateObject<ComBinder>(new ResMetaBinder
        {
            PosOffset = Vector2d.Right,
            Rotate = true,
            Anchor = One,
            Effects =
            [
                new() { Filter = [Filter<TfMidCamp>()], BindFn = LogCall("wrong") },
                new() { BindFn = LogCall("bound"), UnbindFn = LogCall("free") },
            ],
        }).GetComponent<ComBinder>()!;
        // The target faces up, so the offset (1, 0) becomes (0, 1) and the object lands at (5, 6)
        // with the same angle.
        Character.Transform2D.Angle = FixedMath.PiOver2;
        binder.Target = Character;
        var transform = binder.Entity.Transform2D;
        Assert.Equal(((5, 6), One, FixedMath.PiOver2), (RoundedPos(binder.Entity), transform.HeightPos, transform.Angle));

        MoveTo(Character, 7);
        // The height is added to that of the anchor: 1 with the target on the ground, 2 when it is
        // raised by 1.
        Character.Transform2D.HeightPos = One;
        Assert.Equal(((7, 6), 2 * One, "bound"), (RoundedPos(binder.Entity), transform.HeightPos, LoggedNames));

        binder.Target = other;
        // The former target moves after the change. If the binder still listened to it, the object
        // would leave (10, 5).
        MoveTo(Character, 8);
        Assert.Equal(((10, 5), "free bound"), (RoundedPos(binder.Entity), LoggedNames));

        other.DestroySelf();
        // Losing the target by its destruction also resets the height to 0, and does so without a
        // frame.
        Assert.Equal((null, 0, "free"), (binder.Target, transform.HeightPos, LoggedNames));
    }

    [Fact]
    public void A_released_object_can_attach_itself_to_another_target()
    {
        var (other, third) = (CreateUnit(9), CreateUnit(7));
        var attachToOwner = Fn<FnBindEntity>(new FnBindEntityMeta { Tgt = EntitySelection.ExecuterOwner });
        // The log entry comes before the new binding, so "free" precedes "bound" when the object
        // returns to its owner.
        var meta = new ResMetaBinder { Effects = [new() { BindFn = LogCall("bound"), UnbindFn = [.. LogCall("free"), attachToOwner] }] };
        var binder = CreateObject<ComBinder>(meta, owner: Character).GetComponent<ComBinder>()!;
        binder.Target = other;
        // Here the unbind functions ask for the owner while the caller asks for the third unit.
        // The caller wins, and the log shows two bindings, not three.
        binder.Target = third;
        Assert.Equal((third, "bound free bound"), (binder.Target, LoggedNames));

        // With no new target requested, the binding made by the unbind functions holds.
        third.DestroySelf();
        Assert.Equal((Character, "free bound"), (binder.Target, LoggedNames));

        binder.Entity.DestroySelf();
        Run(1);
        // The object was bound to the character when it was destroyed, so a delegate that remains
        // would show an incomplete release.
        Assert.Null(Character.Transform2D.PosChangeDelg);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ComAttachOwner_gives_the_owner_a_buff_and_can_be_destroyed_with_the_owner(bool destroyWithOwner)
    {
        var meta = new ResMetaAttachOwner { BuffId = Buff, DestroyWithOwner = destroyWithOwner };
        var mapObject = CreateObject<ComAttachOwner>(meta, x: 9, owner: Character);
        // The creation place x = 9 gives way to that of the owner. The buff must also name this
        // object as its source.
        Assert.Equal((true, (5, 5)), (Character.Buff.HasBuffFromSource(Buff, mapObject), RoundedPos(mapObject)));
        MoveTo(Character, 6);
        Character.DestroySelf();
        Assert.Equal((destroyWithOwner, (6, 5)), (mapObject.Destroyed, RoundedPos(mapObject)));
        Run(1);

        var nextOwner = CreateUnit(5);
        // The object is destroyed while its owner lives on, and the buff must go with it. One
        // frame is shorter than the 80 ms of the buff's act, so its end by time does not explain
        // the result.
        CreateObject<ComAttachOwner>(new ResMetaAttachOwner { BuffId = Buff }, owner: nextOwner).DestroySelf();
        Run(1);
        Assert.False(nextOwner.Buff.HasBuff(Buff));
    }

    /// <summary>
    /// The owner is killed but not destroyed here. OnOwnerDead therefore ends the object, with or
    /// without Immediate, and OnOwnerDestroy leaves it.
    /// </summary>
    [Theory]
    [InlineData(DwoTime.OnOwnerDead, true, true)]
    [InlineData(DwoTime.OnOwnerDestroy, true, false)]
    [InlineData(DwoTime.OnOwnerDead, false, true)]
    public void ComDestroyWithOwner_waits_for_the_death_or_the_destruction_of_the_owner(DwoTime time, bool immediate, bool isDestroyed)
    {
        var meta = new ResDestroyWithOwner { DwoTime = time, Immediate = immediate };
        var mapObject = CreateObject<ComDestroyWithOwner>(meta, owner: Character);
        Run(2);
        Assert.False(mapObject.Destroyed);
        Character.Unit!.GoDie(DeathReason.Logic, null);
        Run(1);
        // FindAll leaves out entities that are marked as destroyed, so the result does not depend
        // on when they leave the list.
        Assert.Equal(isDestroyed, !FindAll(MapObject).Contains(mapObject));
    }

    [Fact]
    public void The_last_damaged_unit_that_is_still_alive_is_recorded_for_a_limited_time()
    {
        // With two places and three victims, the first one falls out of the record.
        var recorder = CreateObject<ComAttackRecorder>(new ResAttackRecorder { MaxRecordCnt = 2 }, owner: Character)
            .GetComponent<ComAttackRecorder>()!;
        var victims = new[] { CreateUnit(12, camp: 2), CreateUnit(14, camp: 2), CreateUnit(16, camp: 2) };
        Assert.Null(recorder.GetLastAttacker());
        foreach (var victim in victims)
            Hit(victim);

        // The same unit is hit twice in a row. It must keep one place, so that victims[1] is still
        // there when victims[2] dies.
        Hit(victims[2]);
        Assert.Equal(victims[2].Unit, recorder.GetLastAttacker());
        victims[2].Unit!.GoDie(DeathReason.Logic, null);
        Assert.Equal(victims[1].Unit, recorder.GetLastAttacker());

        // A record lasts 75 frames of 40 ms, or 3 seconds, and has expired in frame 76.
        Run(75);
        Assert.Equal(victims[1].Unit, recorder.GetLastAttacker());
        Run(1);
        Assert.Null(recorder.GetLastAttacker());

        // Both units were hit before, and old entries must not keep them from being recorded anew.
        Hit(victims[0]);
        Hit(victims[1]);
        victims[1].Unit!.GoDie(DeathReason.Logic, null);
        Assert.Equal(victims[0].Unit, recorder.GetLastAttacker());
    }

    [Fact]
    public void Functions_run_when_an_object_is_created_and_when_it_is_destroyed()
    {
        var onDestroy = Com<ComDestroyTrigger>(new ResDestroyTrigger { Functions = LogCall("bye") });
        // The functions for creation have run when CreateObject returns, those for destruction run
        // in the frame after DestroySelf.
        var mapObject = CreateObject<ComInitFunction>(new ResInitFunction { Fns = LogCall("hello") }, others: [onDestroy]);
        Assert.Equal("hello", LoggedNames);
        mapObject.DestroySelf();
        Assert.Equal("", LoggedNames);
        Run(1);
        Assert.Equal("bye", LoggedNames);
    }

    [Fact]
    public void Functions_that_run_at_the_end_of_a_battle_cause_no_errors()
    {
        const uint seq = 900790;
        Save(seq, new FunctionSeqRes { ResId = seq, Clips = [Clip<FcGetEntityByResId>()] });
        // The first two functions need a working battle: one creates another object of the same
        // record, the other starts a sequence that looks for entities. The log entry after them
        // shows that the list ran to its end.
        FunctionRes[] onDestroy =
        [
            Fn<FnCreateEntity>(new FnCreateEntityMeta { EntityResId = MapObject }),
            Fn<FnFunctionSeq>(new FnFunctionSeqMeta { SeqId = seq }),
            .. LogCall("bye"),
        ];
        Define(
            MapObject, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComDestroyTrigger>(new ResDestroyTrigger { Functions = onDestroy }));
        // Leaving the block disposes the battle, which ends the object. The static log is still
        // readable afterwards.
        using (var battle = new WholeBattle(2))
        {
            battle.Context.EntityMgr.CreateEntity(new() { ResId = MapObject });
            battle.Run(2);
        }

        Assert.Equal("bye", LoggedNames);
    }

    private void Hit(Entity victim)
    {
        // BeAttack takes its argument by reference, so it needs a variable. Calling it directly
        // records the hit without a skill or a frame.
        var info = new AttackInfo(Character, One, 0, default, 0, false);
        victim.Unit!.BeAttack(ref info);
    }

    /// <summary>
    /// The turned offset may be off by a few fixed-point steps, which an exact comparison would
    /// reject.
    /// </summary>
    private static (double X, double Y) RoundedPos(Entity entity) => (Math.Round(GetPos(entity).X, 3), Math.Round(GetPos(entity).Y, 3));
}

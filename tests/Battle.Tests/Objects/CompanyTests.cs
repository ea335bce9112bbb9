/*
 * Tests what ties a thing to another entity: a binder keeping its offset to a target, a buff
 * source that follows its owner, a thing that ends with its owner, and a recorder of damaged
 * units. A test puts such a thing into the battle, changes or destroys its partner, then checks
 * state and noted function names. Reading Noted also empties it, so an assertion sees what was
 * noted since the previous read. Where Run stands matters: an assertion without one before it
 * demands that the effect comes at once, without a frame.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Things that belong to somebody: bound, attached, or remembering whom he hurt.</summary>
public sealed class CompanyTests : ThingFixture
{
    [Fact]
    public void A_bound_thing_stays_at_its_place_beside_the_target()
    {
        var other = Stand(9);
        var binder = Put<ComBinder>(new ResMetaBinder
        {
            PosOffset = Vector2d.Right,
            Rotate = true,
            Anchor = One,
            Effects =
            [
                new() { Filter = [Filter<TfMidCamp>()], BindFn = Note("wrong") },
                new() { BindFn = Note("bound"), UnbindFn = Note("free") },
            ],
        }).GetComponent<ComBinder>()!;
        // A quarter turn takes the offset (1, 0) to (0, 1), so a target at (5, 5) puts the thing
        // at (5, 6).
        Person.Transform2D.Angle = FixedMath.PiOver2;
        binder.Target = Person;
        var transform = binder.Entity.Transform2D;
        Assert.Equal(((5, 6), One, FixedMath.PiOver2), (Round(binder.Entity), transform.HeightPos, transform.Angle));

        Move(Person, 7);
        Person.Transform2D.HeightPos = One;
        Assert.Equal(((7, 6), 2 * One, "bound"), (Round(binder.Entity), transform.HeightPos, Noted));

        // The new target has angle 0, so the offset stays (1, 0) and x = 9 gives 10. Moving the
        // former target to 8 must no longer pull the thing along.
        binder.Target = other;
        Move(Person, 8);
        Assert.Equal(((10, 5), "free bound"), (Round(binder.Entity), Noted));

        other.DestroySelf();
        Assert.Equal((null, 0, "free"), (binder.Target, transform.HeightPos, Noted));
    }

    [Fact]
    public void A_bound_thing_may_bind_itself_anew_when_it_comes_free()
    {
        var (other, third) = (Stand(9), Stand(7));
        // As an unbind function this binds the thing to its owner, so it starts a new binding
        // while the old one is still being released.
        var home = Fn<FnBindEntity>(new FnBindEntityMeta { Tgt = EntitySelection.ExecuterOwner });
        var meta = new ResMetaBinder { Effects = [new() { BindFn = Note("bound"), UnbindFn = [.. Note("free"), home] }] };
        var binder = Put<ComBinder>(meta, owner: Person).GetComponent<ComBinder>()!;
        binder.Target = other;
        // Leaving the first target runs the unbind functions, yet the requested target must win,
        // and the owner must not add a "bound" of its own to the notes.
        binder.Target = third;
        Assert.Equal((third, "bound free bound"), (binder.Target, Noted));

        third.DestroySelf();
        Assert.Equal((Person, "free bound"), (binder.Target, Noted));

        // Destruction may also run the unbind functions. If they bound the thing to Person again,
        // a delegate of a destroyed thing would stay on his transform, so it must be null.
        binder.Entity.DestroySelf();
        Run(1);
        Assert.Null(Person.Transform2D.PosChangeDelg);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_attached_thing_gives_its_owner_a_buff_and_may_go_with_him(bool together)
    {
        // The thing is created at x = 9 but must stand at its owner's place at once.
        var thing = Put<ComAttachOwner>(new ResMetaAttachOwner { BuffId = Buff, DestroyWithOwner = together }, x: 9, owner: Person);
        Assert.Equal((true, (5, 5)), (Person.Buff.HasBuffFromSource(Buff, thing), Round(thing)));
        Move(Person, 6);
        Person.DestroySelf();
        Assert.Equal((together, (6, 5)), (thing.Destroyed, Round(thing)));
        Run(1);

        var next = Stand(5);
        Put<ComAttachOwner>(new ResMetaAttachOwner { BuffId = Buff }, owner: next).DestroySelf();
        Run(1);
        Assert.False(next.Buff.HasBuff(Buff));
    }

    [Theory]
    [InlineData(DwoTime.OnOwnerDead, true, true)]
    [InlineData(DwoTime.OnOwnerDestroy, true, false)]
    [InlineData(DwoTime.OnOwnerDead, false, true)]
    public void A_thing_ends_with_its_owner(DwoTime time, bool immediate, bool gone)
    {
        var thing = Put<ComDestroyWithOwner>(new ResDestroyWithOwner { DwoTime = time, Immediate = immediate }, owner: Person);
        Run(2);
        Assert.False(thing.Destroyed);
        // A dead unit is not yet a destroyed one: after one more frame, OnOwnerDestroy must still
        // keep the thing.
        Person.Unit!.GoDie(DeathReason.Logic, null);
        Run(1);
        Assert.Equal(gone, !Those(Thing).Contains(thing));
    }

    [Fact]
    public void The_last_one_hurt_who_still_lives_is_remembered_for_a_while()
    {
        var recorder = Put<ComAttackRecorder>(new ResAttackRecorder { MaxRecordCnt = 2 }, owner: Person).GetComponent<ComAttackRecorder>()!;
        var victims = new[] { Stand(12, camp: 2), Stand(14, camp: 2), Stand(16, camp: 2) };
        Assert.Null(recorder.GetLastAttacker());
        foreach (var victim in victims)
            Hit(victim);

        // A repeated hit must not take a second of the two places, or it would push out
        // victims[1], who is expected once victims[2] is dead.
        Hit(victims[2]);
        Assert.Equal(victims[2].Unit, recorder.GetLastAttacker());
        victims[2].Unit!.GoDie(DeathReason.Logic, null);
        Assert.Equal(victims[1].Unit, recorder.GetLastAttacker());

        // 75 frames of 40 ms are 3 seconds. The record must survive them and be gone one frame
        // later.
        Run(75);
        Assert.Equal(victims[1].Unit, recorder.GetLastAttacker());
        Run(1);
        Assert.Null(recorder.GetLastAttacker());

        Hit(victims[0]);
        Hit(victims[1]);
        victims[1].Unit!.GoDie(DeathReason.Logic, null);
        Assert.Equal(victims[0].Unit, recorder.GetLastAttacker());
    }

    [Fact]
    public void Functions_run_at_the_beginning_and_at_the_end()
    {
        var last = Com<ComDestroyTrigger>(new ResDestroyTrigger { Functions = Note("bye") });
        var thing = Put<ComInitFunction>(new ResInitFunction { Fns = Note("hello") }, with: [last]);
        Assert.Equal("hello", Noted);
        thing.DestroySelf();
        // DestroySelf alone does not run the functions; they come with the next frame.
        Assert.Equal("", Noted);
        Run(1);
        Assert.Equal("bye", Noted);
    }

    [Fact]
    public void What_runs_at_the_end_of_a_battle_does_no_harm()
    {
        const uint seq = 900790;
        Save(seq, new FunctionSeqRes { ResId = seq, Clips = [Clip<FcGetEntityByResId>()] });
        // The note stands last, so it shows that the creation and the sequence before it did not
        // break the run. A single "bye" also means that a thing created this late adds none of its
        // own.
        FunctionRes[] last =
        [
            Fn<FnCreateEntity>(new FnCreateEntityMeta { EntityResId = Thing }),
            Fn<FnFunctionSeq>(new FnFunctionSeqMeta { SeqId = seq }),
            .. Note("bye"),
        ];
        Define(Thing, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComDestroyTrigger>(new ResDestroyTrigger { Functions = last }));
        // The notes are read after the block, because leaving it disposes the battle and so ends
        // the thing.
        using (var battle = new WholeBattle(2))
        {
            battle.Context.EntityMgr.CreateEntity(new() { ResId = Thing });
            battle.Run(2);
        }

        Assert.Equal("bye", Noted);
    }

    private void Hit(Entity victim)
    {
        var info = new AttackInfo(Person, One, 0, default, 0, false);
        victim.Unit!.BeAttack(ref info);
    }

    /// <summary>
    /// Turning the offset in fixed-point numbers can leave a tiny error, so places are compared to
    /// three decimals.
    /// </summary>
    private static (double X, double Y) Round(Entity entity) => (Math.Round(At(entity).X, 3), Math.Round(At(entity).Y, 3));
}

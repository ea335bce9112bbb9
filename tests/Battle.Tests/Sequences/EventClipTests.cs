/*
 * Checks that clips which monitor or wait for battle events run their actions at the right
 * moments, with hit points as the counter. A test starts a clip with Play, causes an event by hand
 * and reads Hp(Owner). The actions cost the owner different amounts, so what is left of 100 shows
 * which action ran and how often. Monitor clips act on repeated events, while wait clips run one
 * success action, or a failure action when their time ends. Run advances frames of 40 ms, so the
 * number of frames decides whether a clip is still active. Entity slot 1 of Param holds Target
 * until a clip overwrites it.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Clips that react to events, and clips that wait for one.</summary>
public sealed class EventClipTests : ClipFixture
{
    [Theory]
    [InlineData(DamageType.Physical, false, true)]
    [InlineData(DamageType.Real, false, false)]
    [InlineData(DamageType.Physical, true, false)]
    public void FcMonitorDamage_filters_damage_by_type_and_source(DamageType type, bool onlyOwn, bool isCounted)
    {
        Play(Clip<FcMonitorDamage>(new FcMonitorDamagelMeta { CheckSrc = onlyOwn, Act = ReduceHpAction(1) }), 40);
        // The summon belongs to Owner but is a different source, so CheckSrc = true rejects its
        // hit. Real damage is rejected even with CheckSrc = false.
        var summon = Context.EntityMgr.CreateEntity(new() { ResId = Unit, Owner = Owner, CampId = 1 })!;
        Attack(Target, summon, type);
        Assert.Equal((isCounted ? 99 : 100, isCounted ? 7 * One : 0), (Hp(Owner), Param.GetLong(0)));

        // Two frames are 80 ms, longer than the clip of 40 ms, so the next hit must cost nothing
        // more, although Owner itself is now the source.
        Run(2);
        Attack(Target, Owner, type);
        Assert.Equal(isCounted ? 99 : 100, Hp(Owner));
    }

    [Theory]
    [InlineData(false, 99)]
    [InlineData(true, 100)]
    public void FcMonitorDamage_can_ignore_bullets(bool onlyOwn, long expectedHp)
    {
        // 2000 ms outlast the 20 frames (800 ms) that the bullet gets below, so a missing reaction
        // cannot come from an expired clip.
        Play(Clip<FcMonitorDamage>(new FcMonitorDamagelMeta { CheckSrc = onlyOwn, Act = ReduceHpAction(1) }), 2000);
        var body = CircleBody(PhysicsLayer.Bullet);
        body.TargetMask = PhysicsLayer.Unit;
        Define(
            Id, Com<ComTransform2D>(), Com<ComPhysics2D>(body), Com<ComMovement>(new ResMetaMovement { Speed = 10 * One }),
            Com<ComDirBullet>(new ResDirBullet { MaxDistance = 8 * One, AttackPoint = One }));
        var bullet = Context.EntityMgr.CreateEntity(new() { ResId = Id, Owner = Owner, CampId = 1 })!;
        bullet.Bullet!.InitBullet(new() { TargetDirAxis = Vector2d.Right });
        Run(20);
        // Target loses the 1 of AttackPoint in both rows, which proves the hit. Owner pays for the
        // reaction only in the row without CheckSrc.
        Assert.Equal((99, expectedHp), (Hp(Target), Hp(Owner)));
    }

    [Fact]
    public void FcMonitorSuffer_ignores_damage_to_entities_that_the_unit_owns()
    {
        Play(Clip<FcMonitorSuffer>(new FcMonitorSufferMeta { Ent = FsParamIndex.Param1, Act = ReduceHpAction(1) }), 40);
        var info = new AttackInfo(Owner, One, 0, DamageType.Real, 0, true);
        Define(Id, Com<ComTransform2D>());
        // Damage to something that Target merely owns must not be taken for damage to Target. The
        // direct hit afterwards shows that the monitor was active, as the first check would also
        // pass without it.
        ComGameUnit.ProcessSuffer(Context.EntityMgr.CreateEntity(new() { ResId = Id, Owner = Target })!, Owner, ref info);
        Assert.Equal(100, Hp(Owner));
        Attack(Target, Owner, DamageType.Real);
        Assert.Equal(99, Hp(Owner));
    }

    [Fact]
    public void FcMonitorShieldSuffer_stores_the_attacker_and_the_damage()
    {
        Define(Id, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComShield>());
        var shield = Create(Id);
        // The clip finds the shield through Param2, so the slot is filled before Play.
        Param.SetEntity(2, shield);
        Play(Clip<FcMonitorShieldSuffer>(new FcMonitorShieldSufferMeta { Ent = FsParamIndex.Param2, Act = ReduceHpAction(1) }), 40);
        var info = new AttackInfo { Damage = 7 };
        shield.GetComponent<ComShield>()!.SufferDamage(Owner, ref info);
        // The attacker goes to entity slot 1, where it replaces Target, and the damage to long
        // slot 1. The damage is the raw 7 from AttackInfo, not 7 * One.
        Assert.Equal((Owner, 7, 99), (Param.GetEntity(1), Param.GetLong(1), Hp(Owner)));
    }

    [Fact]
    public void FcMonitorKill_stores_the_victim()
    {
        Play(Clip<FcMonitorKill>(new FcMonitorKillMeta { StoreIdx = FsParamIndex.Param5, Action = ReduceHpAction(1) }), 40);
        // The kill is reported before GoDie returns, so the result can be read without running a
        // frame.
        Target.Unit!.GoDie(DeathReason.Logic, Owner);
        Assert.Equal((Target, 99), (Param.GetEntity(5), Hp(Owner)));
    }

    [Theory]
    [InlineData(true, false, "K")]
    [InlineData(false, true, "A")]
    [InlineData(true, true, "K")]
    public void Monitor_clips_react_to_each_kill_and_wait_clips_only_to_the_first(bool kill, bool assist, string firstEvent)
    {
        var player = AddPlayer(1, 1);
        var victim = AddPlayer(2, 2);
        // The clips get an entity and not a player. They reach the callbacks through its
        // OwnerPlayer.
        Param.SetEntity(2, Context.EntityMgr.CreateEntity(new() { ResId = Unit, OwnerPlayer = player }));
        Play(Clip<FcMonitorPlayerAssistKill>(new FcMonitorPlayerAssistKillMeta
        {
            Ent = FsParamIndex.Param2, Kill = kill, Assist = assist, Action = ReduceHpAction(1),
        }), 40);
        Play(Clip<FcWaitAssistKill>(new FcWaitAssistKillMeta
        {
            Ent = FsParamIndex.Param2, Kill = kill, Assist = assist, SAction = ReduceHpAction(10), FAction = ReduceHpAction(50),
        }), 40);

        foreach (var eventType in firstEvent == "K" ? "KA" : "AK")
            (eventType == 'K' ? player.KillCallback : player.AssistCallback)?.Invoke(player, victim);

        // A matching event costs 1 through the monitor, and the first one costs 10 more through
        // the wait clip. One kind gives 100 - 1 - 10 = 89, and both kinds give 100 - 1 - 1 - 10 =
        // 88. A failure would cost another 50.
        Assert.Equal(kill && assist ? 88 : 89, Hp(Owner));
        Run(2);
        // Once their 40 ms are over, both clips must have removed their handlers, or later kills
        // would still reach them.
        Assert.Equal((null, null), (player.KillCallback, player.AssistCallback));
    }

    [Fact]
    public void FcMonitorEntityCollision_reacts_at_the_start_of_a_contact_and_then_at_its_interval()
    {
        Play(Clip<FcMonitorEntityCollision>(new FcMonitorEntityCollisionMeta { ItvlMs = 100, Act = ReduceHpAction(1) }), 400);
        Target.Transform2D.Pos = Owner.Transform2D.Pos;
        // The query is lazy: each element runs one frame when ToArray asks for it, so enumerating
        // it a second time would advance the battle again.
        var costs = Enumerable.Range(0, 9).Select(_ =>
        {
            Run(1);
            return 100 - Hp(Owner);
        });
        // The contact is noticed in the second frame, at 80 ms. The interval counts from the last
        // reaction and ends between frames: 180 ms is served by the frame at 200 (the fifth), and
        // 200 + 100 = 300 ms by the frame at 320 (the eighth).
        Assert.Equal([0, 1, 1, 1, 2, 2, 2, 3, 3], costs.ToArray());
    }

    [Theory]
    [InlineData(EntityAbnormityType.IgnoreCollision, FsParamIndex.Invalid)]
    [InlineData(EntityAbnormityType.None, FsParamIndex.Param1)]
    public void Contacts_with_ignored_entities_have_no_effect(EntityAbnormityType state, FsParamIndex ignored)
    {
        Target.Abnormity.Add(state);
        Play(Clip<FcMonitorEntityCollision>(new FcMonitorEntityCollisionMeta
        {
            Ignore = ignored, ItvlMs = 40, Act = ReduceHpAction(1),
        }), 400);
        Play(Clip<FcWaitEntityCollision>(new FcWaitEntityCollisionMeta { Ignore = ignored, SAction = ReduceHpAction(10) }), 400);
        Target.Transform2D.Pos = Owner.Transform2D.Pos;
        // Eight frames (320 ms) stay below the 400 ms of the clips and cover several intervals of
        // 40 ms, so a contact that counted would show as a loss.
        Run(8);
        Assert.Equal(100, Hp(Owner));
    }

    [Theory]
    [InlineData(PhysicsLayer.Unit, false, 3, true)]
    [InlineData(PhysicsLayer.Unit, false, 0, false)]
    [InlineData(PhysicsLayer.Unit, true, 0, true)]
    [InlineData(PhysicsLayer.None, true, 0, false)]
    public void FcWaitCollision_waits_for_a_new_contact_or_accepts_an_existing_one(
        PhysicsLayer layers, bool any, int framesBefore, bool succeeds)
    {
        // With 0, the contact exists before the clip starts. Otherwise, it starts that many frames later.
        if (framesBefore == 0)
        {
            Target.Transform2D.Pos = Owner.Transform2D.Pos;
            Run(4);
        }

        Play(Clip<FcWaitCollision>(new FcWaitCollisionMeta
        {
            Mask = layers, StayTriggerTag = any, StoreIdx = FsParamIndex.Param5, SAction = ReduceHpAction(1), FAction = ReduceHpAction(2),
        }), 280);
        Run(framesBefore);
        Target.Transform2D.Pos = Owner.Transform2D.Pos;
        // The clip lasts 280 ms, which is seven frames. Even with no frames before, this reaches
        // its end, so a clip that accepted no contact has run FAction by now.
        Run(7);
        Assert.Equal((succeeds ? 99 : 98, succeeds ? Target : null), (Hp(Owner), Param.GetEntity(5)));
    }

    [Theory]
    [InlineData(true, 2, 99)]
    [InlineData(false, 2, 98)]
    [InlineData(true, 0, 98)]
    [InlineData(false, 0, 99)]
    public void FcWaitCondition_waits_for_any_or_for_all_targets(bool any, int count, long hp)
    {
        // Cnt entities are tested from slot 0 on, and only Target gets ForbidMove. With two, "any"
        // succeeds and "all" fails at 120 ms. With none, "any" fails and "all" succeeds, as with
        // Any and All on an empty list.
        Play(Clip<FcWaitCondition>(new FcWaitConditionMeta
        {
            Target = 0,
            Cnt = Number(count),
            Any = any,
            Cond = [Filter<TfAbnormity>(new TfAbnormityMeta { Type = EntityAbnormityType.ForbidMove })],
            SAction = ReduceHpAction(1),
            FAction = ReduceHpAction(2),
        }), 120);
        Run(1);
        Target.Abnormity.Add(EntityAbnormityType.ForbidMove);
        Run(3);
        Assert.Equal(hp, Hp(Owner));
    }

    [Theory]
    [InlineData(EntityCheckType.Valid)]
    [InlineData(EntityCheckType.Alive)]
    [InlineData(EntityCheckType.Enable)]
    public void FcWaitEntityState_reacts_immediately_but_runs_until_its_end(EntityCheckType check)
    {
        var sequence = Play(Clip<FcWaitEntityState>(new FcWaitEntityStateMeta
        {
            Index = FsParamIndex.Param1, CheckType = check, Value = false, Success = ReduceHpAction(1), Fail = ReduceHpAction(2),
        }), 120);
        Assert.Equal(100, Hp(Owner));
        if (check == EntityCheckType.Alive)
            Target.Unit!.GoDie(DeathReason.Logic, null);
        else
            Target.DestroySelf();

        // Success runs inside GoDie or DestroySelf, yet the sequence stays active until 120 ms.
        // The check after that shows that Fail does not follow at the end.
        Assert.Equal((99, true), (Hp(Owner), sequence.Running));
        Run(4);
        Assert.Equal((99, false), (Hp(Owner), sequence.Running));
    }

    [Theory]
    [InlineData(false, 99)]
    [InlineData(true, 98)]
    public void FcWaitEntityState_treats_a_missing_entity_as_invalid(bool value, long hp)
    {
        // Index is left unset and leads to no entity. That counts as the state false, so waiting
        // for false succeeds and waiting for true fails after 40 ms.
        Play(Clip<FcWaitEntityState>(new FcWaitEntityStateMeta
        {
            Value = value, Success = ReduceHpAction(1), Fail = ReduceHpAction(2),
        }), 40);
        Run(2);
        Assert.Equal(hp, Hp(Owner));
    }

    [Theory]
    [InlineData("", true, 98)]
    [InlineData("", false, 99)]
    [InlineData("1,2", true, 99)]
    [InlineData("1,2", false, 98)]
    [InlineData("1,9", false, 98)]
    public void FcWaitGrouppState_waits_for_any_or_for_all_groups(string groups, bool any, long hp)
    {
        var wait = Clip<FcWaitGrouppState>(new FcWaitGrouppStateMeta
        {
            GroupIds = [.. groups.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)],
            State = true,
            Any = any,
            SAction = ReduceHpAction(1),
            FAction = ReduceHpAction(2),
        });
        wait.DurationMs = 80;
        var sequence = Play([wait], new() { Id = 1 }, new FunctionClipGroupRes { Id = 2 });
        // Only group 1 is switched on, so "1,2" satisfies "any" but not "all". Id 9 has no group
        // in this sequence and counts as not being in the state.
        sequence.SetGroupState(1, true);
        Run(3);
        Assert.Equal(hp, Hp(Owner));
    }

    [Fact]
    public void FcWaitPosChange_ignores_other_types_of_movement()
    {
        Play(Clip<FcWaitPosChange>(new FcWaitPosChangeMeta
        {
            Mask = TransformTypeMask.Move, SAction = ReduceHpAction(1), FAction = ReduceHpAction(2),
        }), 40);
        Owner.Transform2D.ChangePosition(Vector2d.One, TransformType.Effect, null);
        Assert.Equal(100, Hp(Owner));
        Owner.Transform2D.ChangePosition(Vector2d.One, TransformType.Move, null);
        // The repeated move checks that the first one ended the wait. A second SAction would leave
        // 98.
        Owner.Transform2D.ChangePosition(Vector2d.One, TransformType.Move, null);
        Assert.Equal(99, Hp(Owner));
    }

    [Fact]
    public void An_event_that_the_failure_action_causes_is_ignored()
    {
        // This takes all 100 hit points of Target, so Target dies inside Fail. That is the very
        // event the clip waits for, and Success must not run once the wait has failed.
        var kill = new FsAction { Fn = [Fn<FnReduceHp>(new FnReduceHpMeta { Value = 100 * One })] };
        Play(Clip<FcWaitEntityState>(new FcWaitEntityStateMeta
        {
            Index = FsParamIndex.Param1, CheckType = EntityCheckType.Alive, Value = false, Success = ReduceHpAction(1), Fail = kill,
        }), 40);
        Run(2);
        Assert.Equal((0, 100), (Hp(Target), Hp(Owner)));
    }

    /// <summary>
    /// Deals 7 damage from source to target. The monitors of both sides react before BeAttack
    /// returns, so callers can check the results at once.
    /// </summary>
    private static void Attack(Entity target, Entity source, DamageType type)
    {
        var info = new AttackInfo(source, 7 * One, 0, type, 0, true);
        target.Unit!.BeAttack(ref info);
    }
}

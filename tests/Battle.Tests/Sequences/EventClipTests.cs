namespace Skirmish.Battle.Tests;

/// <summary>Clips that listen, and clips that wait.</summary>
public sealed class EventClipTests : ClipFixture
{
    [Theory]
    [InlineData(DamageType.Physical, false, true)]
    [InlineData(DamageType.Real, false, false)]
    [InlineData(DamageType.Physical, true, false)]
    public void Damage_counts_by_its_type_and_its_source(DamageType type, bool onlyOwn, bool counts)
    {
        Play(Clip<FcMonitorDamage>(new FcMonitorDamagelMeta { CheckSrc = onlyOwn, Act = Cost(1) }), 40);
        var bullet = Context.EntityMgr.CreateEntity(new() { ResId = Kind, Owner = Owner, CampId = 1 })!;
        Attack(Target, bullet, type);
        Assert.Equal((counts ? 99 : 100, counts ? 7 * One : 0), (Hp(Owner), Param.GetLong(0)));

        Run(2);
        Attack(Target, Owner, type);
        Assert.Equal(counts ? 99 : 100, Hp(Owner));
    }

    [Fact]
    public void What_its_things_suffer_does_not_count_for_a_unit()
    {
        Play(Clip<FcMonitorSuffer>(new FcMonitorSufferMeta { Ent = FsParamIndex.Param1, Act = Cost(1) }), 40);
        var info = new AttackInfo(Owner, One, 0, DamageType.Real, 0, true);
        Define(Id, Com<ComTransform2D>());
        ComGameUnit.ProcessSuffer(Context.EntityMgr.CreateEntity(new() { ResId = Id, Owner = Target })!, Owner, ref info);
        Assert.Equal(100, Hp(Owner));
        Attack(Target, Owner, DamageType.Real);
        Assert.Equal(99, Hp(Owner));
    }

    [Fact]
    public void A_shield_names_its_attacker()
    {
        Define(Id, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComShield>());
        var shield = Create(Id);
        Param.SetEntity(2, shield);
        Play(Clip<FcMonitorShieldSuffer>(new FcMonitorShieldSufferMeta { Ent = FsParamIndex.Param2, Act = Cost(1) }), 40);
        var info = new AttackInfo { Damage = 7 };
        shield.GetComponent<ComShield>()!.SufferDamage(Owner, ref info);
        Assert.Equal((Owner, 7, 99), (Param.GetEntity(1), Param.GetLong(1), Hp(Owner)));
    }

    [Fact]
    public void A_kill_names_its_victim()
    {
        Play(Clip<FcMonitorKill>(new FcMonitorKillMeta { StoreIdx = FsParamIndex.Param5, Action = Cost(1) }), 40);
        Target.Unit!.GoDie(DeathReason.Logic, Owner);
        Assert.Equal((Target, 99), (Param.GetEntity(5), Hp(Owner)));
    }

    [Theory]
    [InlineData(true, false, "K")]
    [InlineData(false, true, "A")]
    [InlineData(true, true, "K")]
    public void A_player_is_heard_for_each_kill_but_awaited_only_once(bool kill, bool assist, string first)
    {
        var player = AddPlayer(1, 1);
        var victim = AddPlayer(2, 2);
        Param.SetEntity(2, Context.EntityMgr.CreateEntity(new() { ResId = Kind, OwnerPlayer = player }));
        Play(Clip<FcMonitorPlayerAssistKill>(new FcMonitorPlayerAssistKillMeta
        {
            Ent = FsParamIndex.Param2, Kill = kill, Assist = assist, Action = Cost(1),
        }), 40);
        Play(Clip<FcWaitAssistKill>(new FcWaitAssistKillMeta
        {
            Ent = FsParamIndex.Param2, Kill = kill, Assist = assist, SAction = Cost(10), FAction = Cost(50),
        }), 40);

        foreach (var happening in first == "K" ? "KA" : "AK")
            (happening == 'K' ? player.KillCallback : player.AssistCallback)?.Invoke(player, victim);

        Assert.Equal(kill && assist ? 88 : 89, Hp(Owner));
        Run(2);
        Assert.Equal((null, null), (player.KillCallback, player.AssistCallback));
    }

    [Fact]
    public void A_touch_is_felt_at_once_and_then_at_every_interval()
    {
        Play(Clip<FcMonitorEntityCollision>(new FcMonitorEntityCollisionMeta { ItvlMs = 100, Act = Cost(1) }), 400);
        Target.Transform2D.Pos = Owner.Transform2D.Pos;
        var costs = Enumerable.Range(0, 9).Select(_ =>
        {
            Run(1);
            return 100 - Hp(Owner);
        });
        Assert.Equal([0, 1, 1, 1, 2, 2, 2, 3, 3], costs.ToArray());
    }

    [Theory]
    [InlineData(EntityAbnormityType.IgnoreCollision, FsParamIndex.Invalid)]
    [InlineData(EntityAbnormityType.None, FsParamIndex.Param1)]
    public void Some_are_never_felt(EntityAbnormityType state, FsParamIndex ignored)
    {
        Target.Abnormity.Add(state);
        Play(Clip<FcMonitorEntityCollision>(new FcMonitorEntityCollisionMeta
        {
            Ignore = ignored, ItvlMs = 40, Act = Cost(1),
        }), 400);
        Play(Clip<FcWaitEntityCollision>(new FcWaitEntityCollisionMeta { Ignore = ignored, SAction = Cost(10) }), 400);
        Target.Transform2D.Pos = Owner.Transform2D.Pos;
        Run(8);
        Assert.Equal(100, Hp(Owner));
    }

    [Theory]
    [InlineData(PhysicsLayer.Unit, false, 3, true)]
    [InlineData(PhysicsLayer.Unit, false, 0, false)]
    [InlineData(PhysicsLayer.Unit, true, 0, true)]
    [InlineData(PhysicsLayer.None, true, 0, false)]
    public void A_clip_waits_for_a_new_touch_or_for_any(PhysicsLayer layers, bool any, int framesBefore, bool succeeds)
    {
        // The clip begins so many frames before the touch, or when it has lasted for a while.
        if (framesBefore == 0)
        {
            Target.Transform2D.Pos = Owner.Transform2D.Pos;
            Run(4);
        }

        Play(Clip<FcWaitCollision>(new FcWaitCollisionMeta
        {
            Mask = layers, StayTriggerTag = any, StoreIdx = FsParamIndex.Param5, SAction = Cost(1), FAction = Cost(2),
        }), 280);
        Run(framesBefore);
        Target.Transform2D.Pos = Owner.Transform2D.Pos;
        Run(7);
        Assert.Equal((succeeds ? 99 : 98, succeeds ? Target : null), (Hp(Owner), Param.GetEntity(5)));
    }

    [Theory]
    [InlineData(true, 2, 99)]
    [InlineData(false, 2, 98)]
    [InlineData(true, 0, 98)]
    [InlineData(false, 0, 99)]
    public void One_target_fits_or_all_do(bool any, int count, long hp)
    {
        Play(Clip<FcWaitCondition>(new FcWaitConditionMeta
        {
            Target = 0,
            Cnt = Number(count),
            Any = any,
            Cond = [Filter<TfAbnormity>(new TfAbnormityMeta { Type = EntityAbnormityType.ForbidMove })],
            SAction = Cost(1),
            FAction = Cost(2),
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
    public void The_end_of_an_entity_is_noticed_but_the_clip_lasts(EntityCheckType check)
    {
        var sequence = Play(Clip<FcWaitEntityState>(new FcWaitEntityStateMeta
        {
            Index = FsParamIndex.Param1, CheckType = check, Value = false, Success = Cost(1), Fail = Cost(2),
        }), 120);
        Assert.Equal(100, Hp(Owner));
        if (check == EntityCheckType.Alive)
            Target.Unit!.GoDie(DeathReason.Logic, null);
        else
            Target.DestroySelf();

        Assert.Equal((99, true), (Hp(Owner), sequence.Running));
        Run(4);
        Assert.Equal((99, false), (Hp(Owner), sequence.Running));
    }

    [Theory]
    [InlineData(false, 99)]
    [InlineData(true, 98)]
    public void A_missing_entity_is_no_longer_there_from_the_beginning(bool value, long hp)
    {
        Play(Clip<FcWaitEntityState>(new FcWaitEntityStateMeta { Value = value, Success = Cost(1), Fail = Cost(2) }), 40);
        Run(2);
        Assert.Equal(hp, Hp(Owner));
    }

    [Theory]
    [InlineData("", true, 98)]
    [InlineData("", false, 99)]
    [InlineData("1,2", true, 99)]
    [InlineData("1,2", false, 98)]
    [InlineData("1,9", false, 98)]
    public void One_group_is_switched_or_all_are(string groups, bool any, long hp)
    {
        var wait = Clip<FcWaitGrouppState>(new FcWaitGrouppStateMeta
        {
            GroupIds = [.. groups.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)],
            State = true,
            Any = any,
            SAction = Cost(1),
            FAction = Cost(2),
        });
        wait.DurationMs = 80;
        var sequence = Play([wait], new() { Id = 1 }, new FunctionClipGroupRes { Id = 2 });
        sequence.SetGroupState(1, true);
        Run(3);
        Assert.Equal(hp, Hp(Owner));
    }

    [Fact]
    public void A_push_is_no_step()
    {
        Play(Clip<FcWaitPosChange>(new FcWaitPosChangeMeta
        {
            Mask = TransformTypeMask.Move, SAction = Cost(1), FAction = Cost(2),
        }), 40);
        Owner.Transform2D.ChangePosition(Vector2d.One, TransformType.Effect, null);
        Assert.Equal(100, Hp(Owner));
        Owner.Transform2D.ChangePosition(Vector2d.One, TransformType.Move, null);
        Owner.Transform2D.ChangePosition(Vector2d.One, TransformType.Move, null);
        Assert.Equal(99, Hp(Owner));
    }

    [Fact]
    public void What_the_failure_itself_brings_about_comes_too_late()
    {
        var deadly = new FsAction { Fn = [Fn<FnReduceHp>(new FnReduceHpMeta { Value = 100 * One })] };
        Play(Clip<FcWaitEntityState>(new FcWaitEntityStateMeta
        {
            Index = FsParamIndex.Param1, CheckType = EntityCheckType.Alive, Value = false, Success = Cost(1), Fail = deadly,
        }), 40);
        Run(2);
        Assert.Equal((0, 100), (Hp(Target), Hp(Owner)));
    }

    private static void Attack(Entity target, Entity source, DamageType type)
    {
        var info = new AttackInfo(source, 7 * One, 0, type, 0, true);
        target.Unit!.BeAttack(ref info);
    }
}

namespace Skirmish.Battle.Tests;

/// <summary>Skills that create or control other entities.</summary>
public sealed class SummonSkillTests : SkillFixture
{
    [Fact]
    public void SkillAreaTraceEntity_sends_an_entity_to_each_enemy_until_that_leaves_the_area()
    {
        AddSkill<SkillAreaTraceEntity>(new SkillAreaTraceEntityMeta { EntResId = Summon, Radius = 4 * One, Speed = 5 * One });
        var (near, far) = (CreateUnit(8), CreateUnit(7, 11));
        RunMs(1600);
        Assert.Equal([near.Transform2D.Pos, far.Transform2D.Pos], Summons.Select(summon => summon.Transform2D.Pos));

        near.Transform2D.Pos = new Vector2d(20 * One, 10 * One);
        RunMs(200);
        Assert.Equal(2, Summons.Count());
        RunMs(800);
        Assert.Equal(far.Transform2D.Pos, Assert.Single(Summons).Transform2D.Pos);
    }

    [Fact]
    public void SkillCreateEntityOnMove_creates_a_trail()
    {
        AddSkill<SkillCreateEntityOnMove>(new SkillCreateEntityOnMoveMeta { EntResId = Summon });
        Run(1);
        ((ComMovement)Caster.Movable!).MoveDirection(Vector2d.Right);
        RunMs(1640);
        Assert.Equal(5, Summons.Count());
    }

    [Fact]
    public void SkillLockTarget_marks_a_nearby_enemy_until_the_skill_is_removed()
    {
        var skill = AddSkill<SkillLockTarget>(new SkillLockTargetMeta { BuffId = Buff });
        skill.ChangeAttr(SkillAttrType.CastRadius, SkillAttrModifyType.Add1, 4 * One, false);
        CreateUnit(6, camp: 1);
        Run(1);
        skill.Trigger(1);
        Assert.Null(Caster.Unit!.LockTarget.Value);

        Entity[] others = [CreateUnit(7), CreateUnit(8)];
        Run(1);
        skill.Trigger(1);
        Assert.Equal(Caster.Unit.LockTarget.Value?.Entity, Assert.Single(others, other => other.Buff.HasBuff(Buff)));

        Caster.Skill!.RemoveSkill(skill);
        Run(1);
        Assert.DoesNotContain(others, other => other.Buff.HasBuff(Buff));
        Assert.Null(Caster.Unit.LockTarget.Value);
    }

    [Fact]
    public void A_battery_is_placed_and_can_then_be_carried_and_put_down()
    {
        var skill = AddSkill<SkillBatteryCtrl>(new SkillBatteryCtrlMeta { EntityResId = Summon, MaxCount = 2, Offset = One }, cdMs: 0);
        Press(skill, SkillInputType.Cancel);
        Run(2);
        Assert.Empty(Summons);
        Press(skill, SkillInputType.Release);
        Run(2);
        var battery = Assert.Single(Summons);
        Assert.Equal(new Vector2d(6 * One, 10 * One), battery.Transform2D.Pos);

        Assert.Equal(SkillInputResult.Success, Press(skill));
        Press(skill);
        Assert.Equal(20, Speed);
        Caster.Transform2D.ChangePosition(new Vector2d(0, One), TransformType.Move, null);
        Assert.Equal(new Vector2d(6 * One, 11 * One), battery.Transform2D.Pos);

        Press(skill, SkillInputType.Release);
        Caster.Transform2D.ChangePosition(new Vector2d(0, One / 2), TransformType.Move, null);
        Assert.Equal((11 * One, 40), (battery.Transform2D.Pos.y, Speed));
        Assert.Single(Summons);
    }

    [Fact]
    public void A_caster_who_teleports_drops_the_carried_battery()
    {
        var skill = AddSkill<SkillBatteryCtrl>(new SkillBatteryCtrlMeta { EntityResId = Summon });
        Create(Summon, 6 * One, 10 * One);
        Run(2);
        Press(skill);
        Caster.Transform2D.Pos = new Vector2d(15 * One, 10 * One);
        Run(1);
        Assert.Equal(6 * One, Summons.Single().Transform2D.Pos.x);
        Assert.True(Caster.Abnormity.CheckCanSkill());
    }

    [Fact]
    public void A_skill_whose_held_battery_is_destroyed_still_accepts_the_release_of_its_button()
    {
        var skill = AddSkill<SkillBatteryCtrl>(new SkillBatteryCtrlMeta { EntityResId = Summon });
        Press(skill, SkillInputType.Release);
        Run(2);
        Press(skill);
        Summons.Single().DestroySelf();
        Run(2);
        Assert.Equal(CastType.Self, skill.CurrentInputType);
        Press(skill, SkillInputType.Release);
        Assert.Equal(CastType.None, skill.CurrentInputType);
    }

    [Fact]
    public void The_button_is_updated_when_a_battery_appears_or_is_destroyed()
    {
        var skill = AddSkill<SkillBatteryCtrl>(new SkillBatteryCtrlMeta { EntityResId = Summon });
        Run(2);
        var version = skill.DisplayVersion;
        var battery = Create(Summon, 6 * One, 10 * One);
        Run(2);
        Assert.Equal(version + 1, skill.DisplayVersion);
        battery.DestroySelf();
        Run(2);
        Assert.Equal(version + 2, skill.DisplayVersion);
    }

    [Fact]
    public void A_caster_who_dies_with_a_battery_revives_without_it()
    {
        var skill = AddSkill<SkillBatteryCtrl>(new SkillBatteryCtrlMeta { EntityResId = Summon });
        Create(Summon, 6 * One, 10 * One);
        Run(2);
        Press(skill);
        Caster.Unit!.GoDie(DeathReason.Logic, null);
        Run(2);
        Caster.Unit.Revive(One);
        Assert.Equal((40, true), (Speed, Caster.Abnormity.CheckCanSkill()));
    }

    [Theory]
    [InlineData(0, 1000, 25, true)]
    [InlineData(0, 1000, 27, false)]
    [InlineData(50, 49, 5, true)]
    [InlineData(50, 50, 5, false)]
    public void SkillEnergyShield_ends_after_its_time_or_when_its_health_is_used_up(long strength, long damage, int frames, bool isActive)
    {
        const uint Barrier = 900204;
        Define(Barrier, Com<ComTransform2D>(), Com<ComPhysics2D>(CircleBody(PhysicsLayer.Shield)), Com<ComShield>());
        var skill = AddSkill<SkillEnergyShield>(new SkillEnergyShieldMeta
        {
            ShieldResId = Barrier,
            Hp = strength * One,
            EffectTimeMs = 1000,
            BuffId = Buff,
        });
        var shield = FindAll(Barrier).Single();
        Assert.False(shield.Enabled);

        Press(skill, SkillInputType.Release);
        Caster.Transform2D.Pos += Vector2d.Right;
        var info = new AttackInfo(null, 0, 0, 0, 0, true) { Damage = damage * One };
        shield.GetComponent<ComShield>()!.SufferDamage(Caster, ref info);
        Run(frames);
        Assert.Equal((isActive, isActive, isActive), (skill.IsActive, shield.Enabled, Caster.Buff.HasBuff(Buff)));
        if (isActive)
            Assert.Equal(Caster.Transform2D.Pos, shield.Transform2D.Pos);

        Caster.Skill!.RemoveSkill(skill);
        Run(1);
        Assert.Empty(FindAll(Barrier));
    }

    [Theory]
    [InlineData(true, 0, 1_000_000)]
    [InlineData(false, 1_000_000, 0)]
    public void SkillCopyParentSkillInput_casts_the_skill_that_the_owner_casts(bool adjust, long x, long y)
    {
        var master = AddSkill<SkillFunctionSeq>(new SkillFunctionSeqMeta { CastType = CastType.Direction, Distance = 2 * One });
        var child = Context.EntityMgr.CreateEntity(new()
        {
            ResId = Unit, CampId = 1, Owner = Caster, Pos = new(7 * One, 6 * One),
        })!;
        child.Skill!.AddSkill(master.Res.ResId, true);
        AddSkill<SkillCopyParentSkillInput>(new SkillCopyParentSkillInputMeta { AdjustDir = adjust }, owner: child);

        Caster.Skill!.SetSlotDefault(0, master);
        var input = new SkillInput { Type = SkillInputType.Release, DirAxis = Vector2d.Right };
        Caster.Skill.ProcessInput(input);
        Assert.Equal(new Vector2d(x, y), child.Skill.GetSkillByBaseId(master.Res.ResId)!.TargetDir);
        Assert.Equal(Vector2d.Right, input.DirAxis);
    }
}

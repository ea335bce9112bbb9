/*
 * Checks skills whose effect lives outside the caster: followers, trails, marks, batteries,
 * shields and companions that cast too. Give hands a skill to the caster or to a named owner, and
 * Stand places a unit near him. The tests then move, kill or revive the caster, or remove the
 * skill, and check that what it created follows, stays or disappears. Several also check that
 * changes to speed, buffs and the ability to cast are undone.
 */
namespace Skirmish.Battle.Tests;

/// <summary>What skills create and lead about.</summary>
public sealed class CompanionSkillTests : SkillFixture
{
    [Fact]
    public void A_companion_goes_to_each_enemy_and_comes_back_when_he_gets_away()
    {
        Give<SkillAreaTraceEntity>(new SkillAreaTraceEntityMeta { EntResId = Thing, Radius = 4 * One, Speed = 5 * One });
        var (near, far) = (Stand(8), Stand(7, 11));
        RunMs(1600);
        Assert.Equal([near.Transform2D.Pos, far.Transform2D.Pos], Things.Select(thing => thing.Transform2D.Pos));

        near.Transform2D.Pos = new Vector2d(20 * One, 10 * One);
        // The companion has about 3 * One to travel at 5 * One a second, roughly 600 ms. After 200
        // ms it is still on its way back, and after 1000 ms it is gone.
        RunMs(200);
        Assert.Equal(2, Things.Count());
        RunMs(800);
        Assert.Equal(far.Transform2D.Pos, Assert.Single(Things).Transform2D.Pos);
    }

    [Fact]
    public void Whoever_moves_leaves_a_trail()
    {
        Give<SkillCreateEntityOnMove>(new SkillCreateEntityOnMoveMeta { EntResId = Thing });
        Run(1);
        ((ComMovement)Caster.Movable!).MoveDirection(Vector2d.Right);
        RunMs(1640);
        Assert.Equal(5, Things.Count());
    }

    [Fact]
    public void One_of_those_who_are_near_is_marked_until_the_skill_goes()
    {
        var skill = Give<SkillLockTarget>(new SkillLockTargetMeta { BuffId = Buff });
        skill.ChangeAttr(SkillAttrType.CastRadius, SkillAttrModifyType.Add1, 4 * One, false);
        // A team mate does not count, even if he is the nearest.
        Stand(6, camp: 1);
        Run(1);
        skill.Trigger(1);
        Assert.Null(Caster.Unit!.LockTarget.Value);

        Entity[] others = [Stand(7), Stand(8)];
        Run(1);
        skill.Trigger(1);
        // Either enemy may be chosen, but just one bears the buff, and it must be the one that
        // LockTarget holds.
        Assert.Equal(Caster.Unit.LockTarget.Value?.Entity, Assert.Single(others, other => other.Buff.HasBuff(Buff)));

        Caster.Skill!.RemoveSkill(skill);
        Run(1);
        Assert.DoesNotContain(others, other => other.Buff.HasBuff(Buff));
        Assert.Null(Caster.Unit.LockTarget.Value);
    }

    [Fact]
    public void A_battery_is_set_out_then_carried_and_put_down()
    {
        var skill = Give<SkillBatteryCtrl>(new SkillBatteryCtrlMeta { EntityResId = Thing, MaxCount = 2, Offset = One }, cdMs: 0);
        // Cancelling sets out nothing, while releasing puts a battery One in front of the caster.
        Press(skill, SkillInputType.Cancel);
        Run(2);
        Assert.Empty(Things);
        Press(skill, SkillInputType.Release);
        Run(2);
        var battery = Assert.Single(Things);
        Assert.Equal(new Vector2d(6 * One, 10 * One), battery.Transform2D.Pos);

        Assert.Equal(SkillInputResult.Success, Press(skill));
        Press(skill);
        // The speed is halved once from 40, not a second time by the second press.
        Assert.Equal(20, Speed);
        Caster.Transform2D.ChangePosition(new Vector2d(0, One), TransformType.Move, null);
        Assert.Equal(new Vector2d(6 * One, 11 * One), battery.Transform2D.Pos);

        Press(skill, SkillInputType.Release);
        Caster.Transform2D.ChangePosition(new Vector2d(0, One / 2), TransformType.Move, null);
        // Once put down, the battery no longer follows, so it stays at 11 while the caster moves
        // on by half. The release put down the carried one instead of setting out another,
        // although MaxCount would allow two.
        Assert.Equal((11 * One, 40), (battery.Transform2D.Pos.y, Speed));
        Assert.Single(Things);
    }

    [Fact]
    public void A_battery_is_lost_by_whoever_warps_away()
    {
        var skill = Give<SkillBatteryCtrl>(new SkillBatteryCtrlMeta { EntityResId = Thing });
        Create(Thing, 6 * One, 10 * One);
        Run(2);
        Press(skill);
        // Setting the position directly is a jump, unlike the ChangePosition with Move used above.
        // The battery stays at x 6, and the caster must be free to cast again.
        Caster.Transform2D.Pos = new Vector2d(15 * One, 10 * One);
        Run(1);
        Assert.Equal(6 * One, Things.Single().Transform2D.Pos.x);
        Assert.True(Caster.Abnormity.CheckCanSkill());
    }

    [Fact]
    public void Whoever_dies_with_a_battery_in_hand_comes_back_without_it()
    {
        var skill = Give<SkillBatteryCtrl>(new SkillBatteryCtrlMeta { EntityResId = Thing });
        Create(Thing, 6 * One, 10 * One);
        Run(2);
        Press(skill);
        Caster.Unit!.GoDie(DeathReason.Logic, null);
        Run(2);
        Caster.Unit.Revive(One);
        // Carrying had changed the caster's speed and his ability to cast. Both must be back to
        // normal after the revival, though he never released the button.
        Assert.Equal((40, true), (Speed, Caster.Abnormity.CheckCanSkill()));
    }

    /// <summary>
    /// With a strength of 0 damage does not break the shield and time alone ends it: 25 frames of
    /// 40 ms are exactly 1000 ms and still last, 27 do not. With a strength of 50, damage of 49
    /// leaves it standing and 50 breaks it.
    /// </summary>
    [Theory]
    [InlineData(0, 1000, 25, true)]
    [InlineData(0, 1000, 27, false)]
    [InlineData(50, 49, 5, true)]
    [InlineData(50, 50, 5, false)]
    public void A_shield_lasts_as_long_as_its_time_and_strength(long strength, long damage, int frames, bool lasts)
    {
        const uint Barrier = 900204;
        Define(Barrier, Com<ComTransform2D>(), Com<ComPhysics2D>(Round(PhysicsLayer.Shield)), Com<ComShield>());
        var skill = Give<SkillEnergyShield>(new SkillEnergyShieldMeta
        {
            ShieldResId = Barrier,
            Hp = strength * One,
            EffectTimeMs = 1000,
            BuffId = Buff,
        });
        var shield = Those(Barrier).Single();
        Assert.False(shield.Enabled);

        Press(skill, SkillInputType.Release);
        // The caster moves after the shield is up, so the comparison of positions below shows that
        // it follows him.
        Caster.Transform2D.Pos += Vector2d.Right;
        var info = new AttackInfo(null, 0, 0, 0, 0, true) { Damage = damage * One };
        shield.GetComponent<ComShield>()!.SufferDamage(Caster, ref info);
        Run(frames);
        Assert.Equal((lasts, lasts, lasts), (skill.IsActive, shield.Enabled, Caster.Buff.HasBuff(Buff)));
        if (lasts)
            Assert.Equal(Caster.Transform2D.Pos, shield.Transform2D.Pos);

        // The shield entity exists from the time the skill is given, merely disabled, and has to
        // go with the skill whether or not it was broken.
        Caster.Skill!.RemoveSkill(skill);
        Run(1);
        Assert.Empty(Those(Barrier));
    }

    /// <summary>
    /// The caster aims 2 * One to the right, at (7, 10). From the companion at (7, 6) that point
    /// lies straight up, so the adjusted direction is (0, One). Without adjustment the companion
    /// copies the direction to the right.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 1_000_000)]
    [InlineData(false, 1_000_000, 0)]
    public void A_companion_casts_along(bool adjust, long x, long y)
    {
        var master = Give<SkillFunctionSeq>(new SkillFunctionSeqMeta { CastType = CastType.Direction, Distance = 2 * One });
        var child = Context.EntityMgr.CreateEntity(new()
        {
            ResId = Kind, CampId = 1, Owner = Caster, Pos = new(7 * One, 6 * One),
        })!;
        // The companion needs the same skill, since the copied input is looked up by its base id.
        child.Skill!.AddSkill(master.Res.ResId, true);
        Give<SkillCopyParentSkillInput>(new SkillCopyParentSkillInputMeta { AdjustDir = adjust }, owner: child);

        Caster.Skill!.SetSlotDefault(0, master);
        var input = new SkillInput { Type = SkillInputType.Release, DirAxis = Vector2d.Right };
        Caster.Skill.ProcessInput(input);
        Assert.Equal(new Vector2d(x, y), child.Skill.GetSkillByBaseId(master.Res.ResId)!.TargetDir);
        // Adjusting the direction for the companion must not change the input of the caster.
        Assert.Equal(Vector2d.Right, input.DirAxis);
    }
}

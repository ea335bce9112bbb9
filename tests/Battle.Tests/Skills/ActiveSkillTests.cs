/*
 * Checks skills that act while they are held, on contact, or by way of something they throw or
 * send out. The map has a wall in column 11 of each row, so a unit at x 13 stands behind it. A
 * test adds the skill to a caster, places units by their x coordinate, presses or releases, and
 * lets frames run. It then compares lost health, the state of the skill and where things ended up.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Beams, collisions, throws, sectors and hooks.</summary>
public sealed class ActiveSkillTests() : SkillFixture(Draw([.. Enumerable.Repeat("...........#.........", 20)]))
{
    [Fact]
    public void SkillEmit_hits_all_enemies_up_to_a_wall_until_its_energy_is_used_up()
    {
        var skill = AddSkill<SkillEmit>(new SkillEmitMeta
        {
            Dist = 9 * One,
            Fn = ReduceHp(1),
            EnergyConsumeSpeed = One,
            EnergyRecoverSpeed = One / 2,
        });
        // The first two stand in front of the wall and lose 10 each. The third is behind it, and
        // the team mate stands between the two enemies without being hurt.
        var (first, second, hidden, teamMate) = (CreateUnit(7), CreateUnit(9), CreateUnit(13), CreateUnit(8, camp: 1));
        Run(1);
        Press(skill);
        Run(2);
        Assert.Equal(0, GetLostHp(first));
        RunMs(920);
        Assert.Equal((10, 10, 0, 0), (GetLostHp(first), GetLostHp(second), GetLostHp(hidden), GetLostHp(teamMate)));
        Run(2);
        Assert.Equal(SkillState.Cooldown, skill.State);
        RunMs(1000);
        // At One / 2 a second, 1000 ms give back 500,000. The upper bound leaves room for two more
        // frames of 40 ms, worth 20,000 each, since the cooldown may have begun during the two
        // frames before.
        Assert.InRange(skill.EnergyRatio, 500_000, 540_000);
    }

    [Fact]
    public void SkillEmit_follows_the_target_of_a_bot()
    {
        var skill = AddSkill<SkillEmit>(new SkillEmitMeta { Fn = ReduceHp(1) });
        var target = CreateUnit(8);
        Run(1);
        skill.AiCastSkill(target, bias: 0);
        // The target moves before any frame has run, so damage can come just from a beam that
        // turned after it.
        target.Transform2D.Pos = new(2 * One, 10 * One);
        RunMs(1600);
        Assert.NotEqual(0, GetLostHp(target));
    }

    /// <summary>
    /// The near enemy stands on the way to the far one. Without the flag the caster hits it and
    /// dies there, so the far one loses nothing. With the flag he passes it and hits his target. He
    /// is dead in both cases.
    /// </summary>
    [Theory]
    [InlineData(false, 10, 0)]
    [InlineData(true, 0, 10)]
    public void SkillHit_hits_the_first_enemy_on_the_way_or_only_its_target(bool onlyTarget, long inTheWay, long target)
    {
        var skill = AddSkill<SkillHit>(new SkillHitMeta
        {
            HitFunc = ReduceHp(10), Flag = SkillHitFlag.SuicideOnHit | (onlyTarget ? SkillHitFlag.OnlyHitTarget : 0),
        });
        var (near, far) = (CreateUnit(7), CreateUnit(9));
        Run(1);
        Press(skill, target: far);
        ((ComMovement)Caster.Movable!).MoveDirection(Vector2d.Right);
        RunMs(1400);
        Assert.Equal((inTheWay, target, false), (GetLostHp(near), GetLostHp(far), Caster.Unit!.IsAlive));
    }

    [Fact]
    public void SkillHit_ends_when_its_target_dies()
    {
        var skill = AddSkill<SkillHit>(new SkillHitMeta { Flag = SkillHitFlag.SuicideOnMissTarget });
        var target = CreateUnit(9);
        Run(1);
        Press(skill, target: target);
        // With the target alive the skill stays in use. A single frame after the target's death,
        // both the skill and its caster are finished.
        Run(5);
        Assert.Equal(SkillState.Using, skill.State);
        target.Unit!.GoDie(DeathReason.Hp, null);
        Run(1);
        Assert.Equal((SkillState.Cooldown, false), (skill.State, Caster.Unit!.IsAlive));
    }

    [Theory]
    [InlineData(SkillInputType.Release, 2_500_000)]
    [InlineData(SkillInputType.Cancel, 0)]
    public void SkillThrowCarryItem_throws_as_far_as_it_was_charged(SkillInputType end, long distance)
    {
        const uint Carrier = 900205, Ball = 900206;
        Define(
            Carrier,
            Com<ComTransform2D>(new ResMetaTransform2D { Height = One }), Com<ComPhysics2D>(CircleBody(PhysicsLayer.Unit)),
            Com<ComGameUnit>(), Com<ComSkill>(new SkillResMeta()), Com<ComCarryPackage>());
        Define(
            Ball,
            Com<ComTransform2D>(),
            Com<ComPhysics2D>(CircleBody(PhysicsLayer.Collection)),
            Com<ComCarryItem>(new ResCarryItem { CarryHeight = 2 * One }));
        var carrier = Create(Carrier, 5 * One, 5 * One);
        var ball = Create(Ball, 5 * One, 5 * One, camp: 0).GetComponent<ComCarryItem>()!;
        // The ball has to be in hand before the skill is pressed, because the skill throws what
        // its caster carries.
        carrier.GetComponent<ComCarryPackage>()!.Carry(ball);
        var skill = AddSkill<SkillThrowCarryItem>(new SkillThrowCarryItemMeta(), owner: carrier);

        Press(skill);
        RunMs(520);
        // The distance grows by 5 * One a second, so 520 ms give 2,600,000. That lies within the
        // quarter of One allowed around the expected 2,500,000. Cancelling throws nothing, and the
        // ball stays with its carrier.
        Assert.Equal(2_600_000, skill.CastDistance);
        Press(skill, end);
        RunMs(2000);
        Assert.Equal(end == SkillInputType.Cancel, ball.State == CarryItemState.Carrying);
        Assert.InRange(ball.Entity.Transform2D.Pos.x - 5 * One, distance - One / 4, distance + One / 4);
    }

    [Fact]
    public void Releasing_the_button_ends_a_skill_even_if_its_caster_cannot_cast()
    {
        Skill[] skills =
        [
            AddSkill<SkillEmit>(new SkillEmitMeta()),
            AddSkill<SkillThrowCarryItem>(new SkillThrowCarryItemMeta()),
            AddSkill<SkillChargeBullet>(new SkillChargeBulletMeta { BulletResId = Bullet }),
        ];
        foreach (var skill in skills)
        {
            Press(skill);
            Assert.Same(skill, Caster.Skill!.ActiveSkill);
            Caster.Abnormity.Add(EntityAbnormityType.ForbidSkill);
            // The release is answered with Forbid and still ends the skill. Otherwise a caster who
            // is silenced while holding the button would be stuck with an active skill.
            Assert.Equal(SkillInputResult.Forbid, Press(skill, SkillInputType.Release));
            Assert.Null(Caster.Skill.ActiveSkill);
            // The next skill in the loop could not be pressed if this stayed.
            Caster.Abnormity.Remove(EntityAbnormityType.ForbidSkill);
        }
    }

    [Fact]
    public void SkillSectorAreaFunction_hits_all_enemies_even_if_its_functions_search_too()
    {
        // This search runs for each unit hit, while the skill is still going through its own
        // results. If it disturbed them, the far enemy would be skipped. The unit at x 3 is within
        // the radius but outside the angle.
        var search = Fn<FnSearchUnitAround>(new FnSearchUnitAroundMeta { Radius = 9 * One });
        var skill = AddSkill<SkillSectorAreaFunction>(new SkillSectorAreaFunctionMeta
        {
            Radius = 5 * One, Angle = FixedMath.PiOver2, Funcs = [.. ReduceHp(1), search],
        });
        var (near, far, behind) = (CreateUnit(7), CreateUnit(9), CreateUnit(3));
        Run(2);
        Press(skill, SkillInputType.Release);
        Run(1);
        Assert.Equal((1, 1, 0), (GetLostHp(near), GetLostHp(far), GetLostHp(behind)));
    }

    [Fact]
    public void SkillHook_is_in_use_until_its_hook_is_destroyed()
    {
        var skill = AddSkill<SkillHook>(new SkillHookMeta { HookResId = Summon });
        Press(skill, SkillInputType.Release);
        Run(10);
        // Single also proves that one press sends out one hook. The skill does not end by itself
        // in these frames; it goes to cooldown in the frame after the hook is destroyed.
        Assert.Equal((SkillState.Using, 10_500_000), (skill.State, Summons.Single().Transform2D.Pos.y));
        Summons.Single().DestroySelf();
        Run(1);
        Assert.Equal(SkillState.Cooldown, skill.State);
    }
}

/*
 * Checks skills that fire bullets: charged by holding the button, aimed automatically, or fired
 * without any input. Each test adds one skill to the caster, presses it or lets time pass, and
 * counts the bullets in the world. Conditions that prevent a shot, such as a missing target or a
 * dead caster, must also leave the stored charge in place.
 */
namespace Skirmish.Battle.Tests;

public sealed class BulletSkillTests : SkillFixture
{
    /// <summary>
    /// The ratio starts at 0.5 and grows to 1 within 1000 ms: 520 ms give 0.5 + 0.52 * 0.5 = 0.76,
    /// and 2000 ms stop at 1. A release after 200 ms is too early and fires nothing, so its ratio
    /// is not looked at.
    /// </summary>
    [Theory]
    [InlineData(200, SkillState.Ready, 0, 0)]
    [InlineData(520, SkillState.Using, 760_000, 2)]
    [InlineData(2000, SkillState.Using, 1_000_000, 2)]
    public void Charging_a_shot_for_longer_increases_its_range(int ms, SkillState state, long ratio, int bullets)
    {
        var skill = AddSkill<SkillChargeBullet>(new SkillChargeBulletMeta
        {
            BulletResId = Bullet,
            BulletCount = 2,
            Angle = One,
            MaxChargeTimeMs = 1000,
            InitDistRatio = One / 2,
            MoveSpeedRatio = One / 2,
            CdOnBulletDestroy = true,
        });
        Press(skill);
        RunMs(ms);
        // Half of the normal speed of 40 while charging. The release must restore speed and
        // attacks even when no shot is fired.
        Assert.Equal((20, true), (Speed, Caster.Abnormity.Check(EntityAbnormityType.PauseAttack)));

        Press(skill, SkillInputType.Release);
        Assert.Equal((state, bullets), (skill.State, Bullets.Count()));
        Assert.Equal((40, false), (Speed, Caster.Abnormity.Check(EntityAbnormityType.PauseAttack)));
        foreach (var bullet in Bullets)
            Assert.InRange(bullet.Attr.GetAttrValue(AttrType.AttackDistanceRatio), ratio - 5, ratio + 5);

        // With CdOnBulletDestroy the skill stays in use while its bullets fly, so it is ready
        // again only after they are gone.
        RunMs(3000);
        Assert.Equal(SkillState.Ready, skill.State);
    }

    [Fact]
    public void A_charged_shot_is_cancelled_when_its_caster_dies()
    {
        var skill = AddSkill<SkillChargeBullet>(new SkillChargeBulletMeta { BulletResId = Bullet });
        Press(skill);
        Caster.Unit!.GoDie(DeathReason.Hp, null);
        Run(2);
        Assert.Equal((SkillState.Ready, 1, 0), (skill.State, skill.CurStoreCount, Bullets.Count()));
    }

    [Fact]
    public void SkillAutoBullet_is_not_cast_without_a_target()
    {
        var skill = AddSkill<SkillAutoBullet>(new SkillAutoBulletMeta { BulletResId = Bullet, BulletCount = 2, EmitDelayMs = 100 });
        skill.ChangeAttr(SkillAttrType.CastRadius, SkillAttrModifyType.Add1, 4 * One, false);
        Assert.Equal((SkillInputResult.NoTarget, 1), (Press(skill), skill.CurStoreCount));

        foreach (var y in (long[])[10, 11, 12])
            CreateUnit(7, y);
        Run(1);
        Assert.Equal(SkillInputResult.Success, Press(skill));
        // Two frames are 80 ms, short of the delay of 100; the third reaches 120. A press in
        // between is invalid. Three enemies are near, but BulletCount limits the shot to two
        // bullets.
        Run(2);
        Assert.Empty(Bullets);
        Assert.Equal(SkillInputResult.Invalid, Press(skill));
        Run(1);
        Assert.Equal((2, SkillState.Cooldown), (Bullets.Count(), skill.State));
    }

    [Fact]
    public void SkillPassiveAutoBullet_fires_repeatedly_while_an_enemy_is_near()
    {
        var skill = AddSkill<SkillPassiveAutoBullet>(new SkillPassiveAutoBulletMeta { BulletResId = Bullet }, cdMs: 400);
        CreateUnit(8);
        // The enemy is there from the start, but nothing is fired until the radius is raised to
        // reach him. Then 920 ms hold three shots, 400 ms apart.
        RunMs(400);
        Assert.Empty(Bullets);

        skill.ChangeAttr(SkillAttrType.CastRadius, SkillAttrModifyType.Add1, 4 * One, false);
        RunMs(920);
        Assert.Equal((3, One), (Bullets.Count(), Bullets.First().Transform2D.Scale));
    }
}

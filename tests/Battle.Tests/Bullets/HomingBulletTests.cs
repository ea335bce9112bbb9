/*
 * Fires homing, bouncing and curved bullets at units that stand still unless the test moves them.
 * Bullets cover 0.4 units per frame, so the frame counts decide where a bullet is when a target
 * moves or dies.
 */
namespace Skirmish.Battle.Tests;

public sealed class HomingBulletTests : BulletFixture
{
    [Fact]
    public void A_homing_bullet_follows_its_target_and_can_ignore_other_units()
    {
        var bystander = CreateUnit(4);
        var target = CreateUnit(6);
        var meta = new ResTraceBullet { AttackPoint = 10 * One, Flags = BulletFlag.OnlyHitTarget };
        Fire<ComTraceBullet>(meta, new BulletDynamicData { Target = target.Unit });
        Run(5);
        target.Transform2D.Pos = new Vector2d(6 * One, 9 * One);
        Run(20);

        Assert.Equal((100, 90), (Hp(bystander), Hp(target)));
    }

    /// <summary>
    /// The target dies after about 2 of 5 units of flight. The end starts as zero, so a bullet that
    /// is never destroyed fails too.
    /// </summary>
    [Fact]
    public void A_homing_bullet_ends_at_the_last_position_of_a_dead_target()
    {
        var target = CreateUnit(6);
        var bullet = Fire<ComTraceBullet>(new ResTraceBullet(), new BulletDynamicData { Target = target.Unit });
        var end = Vector2d.Zero;
        bullet.DestroyCallback = destroyed => end = destroyed.Transform2D.Pos;
        Run(5);
        target.Unit!.GoDie(DeathReason.Logic, null);
        Run(20);

        Assert.Equal(new Vector2d(6 * One, 5 * One), end);
    }

    /// <summary>
    /// Two bounces give three hits, while 0 sets no limit and reaches all four. In that case 16
    /// frames cover 6.4 units, enough for the 5 units from the start around the square, but with
    /// little to spare for returning to a unit already hit.
    /// </summary>
    [Theory]
    [InlineData(2, 3)]
    [InlineData(0, 4)]
    public void A_bouncing_bullet_prefers_targets_that_it_has_not_hit(int bounces, int hitTargets)
    {
        Entity[] targets = [CreateUnit(3), CreateUnit(4), CreateUnit(4, 6), CreateUnit(3, 6)];
        var meta = new ResComBounceBullet { AttackPoint = 10 * One, MaxDistance = 5 * One, MaxReflCnt = bounces, TraceDist = 3 * One };
        Fire<ComBounceBullet>(meta, new BulletDynamicData { Target = targets[0].Unit });
        Run(bounces == 0 ? 16 : 60);

        Assert.Equal(hitTargets, targets.Count(target => Hp(target) < 100));
    }

    [Fact]
    public void A_curved_bullet_reaches_its_target_after_the_configured_time()
    {
        // 400 ms are ten frames. At 10 units per second the 8 units would take 800 ms, so the
        // configured time decides.
        var target = CreateUnit(9);
        var meta = new ResBezierBullet { AttackPoint = 10 * One, DurtaioMs = 400, Flags = BulletFlag.OnlyHitTarget };
        var bullet = Fire<ComBezierBullet>(meta, new BulletDynamicData { Target = target.Unit }, PhysicsLayer.None);
        Run(9);
        Assert.False(bullet.Destroyed);

        var end = Vector2d.Zero;
        bullet.DestroyCallback = destroyed => end = destroyed.Transform2D.Pos;
        Run(1);
        Assert.Equal(target.Transform2D.Pos, end);
    }
}

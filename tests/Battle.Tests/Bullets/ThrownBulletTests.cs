/*
 * Throws bullets at a position and checks when they land, whom they hit there and how a throw
 * leads a moving target. For these bullets TargetDirAxis holds the landing point, not a direction.
 * Flight time follows from the distance and the speed attribute, so the tests count frames up to
 * the landing.
 */
namespace Skirmish.Battle.Tests;

public sealed class ThrownBulletTests : BulletFixture
{
    /// <summary>
    /// Creates a new record on each access, so a test can set its destroy functions without
    /// changing the others.
    /// </summary>
    private static ResMetaThrowBullet Bomb => new()
    {
        AttackPoint = 10 * One, MaxDistance = 6 * One, MinThrowTimeMs = 200, MaxThrowTimeMs = 1000,
    };

    /// <summary>A frame takes 40 ms. The bullet lands in the first frame that ends after its flight time.</summary>
    [Theory]
    [InlineData(0, 100, 6)]
    [InlineData(6, 100, 26)]
    [InlineData(9, 100, 26)]
    [InlineData(6, 50, 51)]
    public void The_flight_time_of_a_thrown_bullet_depends_on_its_distance_and_speed(int distance, int speedPercent, int frames)
    {
        var pos = new Vector2d((1 + distance) * One, 5 * One);
        // Distance 0 takes the minimum of 200 ms, five frames, and lands in the sixth. Distance 9
        // exceeds the maximum of 6 and still takes only 1000 ms, yet the bullet lands on the full
        // distance. Half the speed doubles the time to 2000 ms.
        var bullet = Fire<ComThrowBullet>(Bomb, new BulletDynamicData { TargetDirAxis = pos });
        bullet.Attr.ChangeAttr(AttrType.MoveSpeed, AttrParam.Mul1, speedPercent * One / 100, null, false);
        var end = Vector2d.Zero;
        bullet.DestroyCallback = destroyed => end = destroyed.Transform2D.Pos;

        Run(frames - 1);
        Assert.False(bullet.Destroyed);
        Run(1);
        Assert.Equal(pos, end);
    }

    [Fact]
    public void A_thrown_bullet_flies_over_units_and_hits_all_enemies_where_it_lands()
    {
        Entity[] unhit = [CreateUnit(4), CreateUnit(7, camp: 1)];
        Entity[] hit = [CreateUnit(7), CreateUnit(7)];
        var meta = Bomb;
        meta.DestroyFunctions = [Fn<FnLog>(new FnLogMeta { Name = "end" })];
        // The log is static, so entries of earlier tests would break the check for a single entry.
        FnLog.Entries.Clear();
        var bullet = Fire<ComThrowBullet>(meta, new BulletDynamicData { TargetDirAxis = new(7 * One, 5 * One) });

        // After 480 of 1000 ms the bullet is near the top of its arc.
        Run(12);
        Assert.InRange(bullet.Transform2D.HeightPos, 3_740_000, 3_750_000);
        Run(14);
        Assert.All(unhit, target => Assert.Equal(100, Hp(target)));
        Assert.All(hit, target => Assert.Equal(90, Hp(target)));
        Assert.Contains(Assert.Single(FnLog.Entries).Target, hit);
    }

    /// <summary>
    /// A target at a distance of 5 units moves sideways at 4 units per second. A throw over the maximum distance takes one
    /// second.
    /// </summary>
    [Theory]
    [InlineData(0, 10, 5.0, 0.0)]
    [InlineData(1_000_000, 10, 5.0, 2.28)]
    [InlineData(500_000, 10, 5.0, 2.08)]
    [InlineData(0, 3, 3.0, 0.0)]
    public void A_throw_leads_a_moving_target_within_its_range(long ratio, int range, double x, double y)
    {
        // The start is not the origin, so an aim returned as a mere offset would fail. With a
        // range of 3 the aim is cut from 5 to 3 units.
        var start = new Vector2d(2 * One, 2 * One);
        var aim = ComPosBullet.GetPredictPos(
            start, start + new Vector2d(5 * One, 0), new Vector2d(0, 4 * One), 0, 1000, range * One, ratio);

        Assert.InRange(aim.Distance(start + new Vector2d(x, y)), 0, One / 100);
    }
}

namespace Skirmish.Battle.Tests;

public sealed class ThrownBulletTests : BulletFixture
{
    private static ResMetaThrowBullet Bomb => new()
    {
        AttackPoint = 10 * One, MaxDistance = 6 * One, MinThrowTimeMs = 200, MaxThrowTimeMs = 1000,
    };

    /// <summary>A frame is 40 ms long; the bullet lands in the first one that ends after its time.</summary>
    [Theory]
    [InlineData(0, 100, 6)]
    [InlineData(6, 100, 26)]
    [InlineData(9, 100, 26)]
    [InlineData(6, 50, 51)]
    public void A_throw_takes_longer_the_farther_it_goes_and_the_slower_it_is(int distance, int speedPercent, int frames)
    {
        var place = new Vector2d((1 + distance) * One, 5 * One);
        var bullet = Fire<ComThrowBullet>(Bomb, new BulletDynamicData { TargetDirAxis = place });
        bullet.Attr.ChangeAttr(AttrType.MoveSpeed, AttrParam.Mul1, speedPercent * One / 100, null, false);
        var end = Vector2d.Zero;
        bullet.DestroyCallback = gone => end = gone.Transform2D.Pos;

        Run(frames - 1);
        Assert.False(bullet.Destroyed);
        Run(1);
        Assert.Equal(place, end);
    }

    [Fact]
    public void It_flies_in_an_arc_over_everyone_and_hits_all_who_stand_where_it_lands()
    {
        Entity[] passed = [Stand(4), Stand(7, camp: 1)];
        Entity[] hit = [Stand(7), Stand(7)];
        var meta = Bomb;
        meta.DestroyFunctions = [Fn<FnNote>(new FnNoteMeta { Name = "end" })];
        FnNote.Notes.Clear();
        var bullet = Fire<ComThrowBullet>(meta, new BulletDynamicData { TargetDirAxis = new(7 * One, 5 * One) });

        Run(12);
        Assert.InRange(bullet.Transform2D.HeightPos, 3_740_000, 3_750_000);
        Run(14);
        Assert.All(passed, target => Assert.Equal(100, Hp(target)));
        Assert.All(hit, target => Assert.Equal(90, Hp(target)));
        Assert.Contains(Assert.Single(FnNote.Notes).Target, hit);
    }

    /// <summary>A target 5 units away that runs 4 a second across, and a flight of one second over 10 units.</summary>
    [Theory]
    [InlineData(0, 10, 5.0, 0.0)]
    [InlineData(1_000_000, 10, 5.0, 2.28)]
    [InlineData(500_000, 10, 5.0, 2.08)]
    [InlineData(0, 3, 3.0, 0.0)]
    public void A_throw_leads_a_running_target_within_its_range(long ratio, int range, double x, double y)
    {
        var from = new Vector2d(2 * One, 2 * One);
        var aim = ComPosBullet.GetPredictPos(
            from, from + new Vector2d(5 * One, 0), new Vector2d(0, 4 * One), 0, 1000, range * One, ratio);

        Assert.InRange(aim.Distance(from + new Vector2d(x, y)), 0, One / 100);
    }
}

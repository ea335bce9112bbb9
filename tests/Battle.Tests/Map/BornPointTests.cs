/*
 * Checks how born points hold players, provide start positions and keep other entities out. The
 * battle runs on an empty map of 30 by 20 cells with a locked rectangle for camp 1 and an open
 * circle for camp 2, plus a second group with a single point for camp 1. The tests query the map
 * directly, or run frames where the countdown matters.
 */
using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>The born points of the camps.</summary>
public sealed class BornPointTests : IDisposable
{
    private const uint Walker = 900401;
    private const long One = FixedMath.One;

    /// <summary>
    /// The rectangle covers x from 3 to 7 and y from 7 to 13, and the circle has a radius of 4
    /// around (20, 10). The point of the second group has no extent.
    /// </summary>
    private readonly BattleFixture _battle = new(CreateMap(
        new() { Id = 1, Pos = Vector(5, 10), Size = Vector(4, 6), UnlockSec = 3 },
        new() { Id = 2, Pos = Vector(20, 10), Size = Vector(8, 4), UnlockSec = 0, Shape = BornPointShape.Circle },
        new() { Id = 1, GroupId = 2, Pos = Vector(15, 15), Size = Vector2d.Zero }));

    private Map Map => _battle.Map;

    public void Dispose() => _battle.Dispose();

    [Fact]
    public void A_locked_born_point_holds_its_players_until_it_opens()
    {
        Define(Walker, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComMovement>(), Com<ComPlayerUnit>());
        var (player, guest) = (_battle.AddPlayer(1, 1, Walker), _battle.AddPlayer(2, 2, Walker));
        player.ChangeRole(Walker);
        guest.ChangeRole(Walker);
        // This position is outside both born points, so the locked one has to bring its player
        // back while the guest may stay.
        player.RoleEntity!.Transform2D.Pos = guest.RoleEntity!.Transform2D.Pos = Vector(12, 10);

        _battle.Run(74);
        // 74 frames of 40 ms are 2960 ms, which leaves 40 ms of the 3 seconds. The next frame
        // opens the born point.
        Assert.Equal(40, Map.GetBornPoint(1)!.UnlockCountDownMs);
        Assert.True(Map.IsInSelfBornPoint(player.RoleEntity));
        Assert.Equal(Vector(12, 10), guest.RoleEntity.Transform2D.Pos);

        _battle.Run(1);
        player.RoleEntity.Transform2D.Pos = Vector(12, 10);
        _battle.Run(5);
        Assert.Equal(Vector(12, 10), player.RoleEntity.Transform2D.Pos);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Players_appear_at_random_positions_in_their_born_point(uint camp)
    {
        var positions = Enumerable.Range(0, 200).Select(_ => Map.GetBornPos(camp)).ToArray();
        Assert.All(positions, pos => Assert.True(Map.GetBornPoint(camp)!.IsInBornPoint(pos)));
        // A spread of more than one unit on both axes rules out a fixed position, which would pass
        // the check above.
        Assert.True(positions.Max(pos => pos.x) - positions.Min(pos => pos.x) > One);
        Assert.True(positions.Max(pos => pos.y) - positions.Min(pos => pos.y) > One);
    }

    /// <summary>
    /// The shortest way out is taken: from (5.5, 10) the right edge is 1.5 units away. At the
    /// centre, left and right are equally near at 2, and the result is the left edge. In the
    /// circle, (18, 10) moves away from the centre to the radius of 4, and (10, 10) is outside
    /// already.
    /// </summary>
    [Theory]
    [InlineData(5.5, 10, 7, 10)]
    [InlineData(5, 12.5, 5, 13)]
    [InlineData(5, 10, 3, 10)]
    [InlineData(18, 10, 16, 10)]
    [InlineData(10, 10, 10, 10)]
    public void Entities_are_moved_out_of_born_points(double x, double y, double outsideX, double outsideY)
    {
        Define(Walker, Com<ComTransform2D>());
        var entity = _battle.Create(Walker, (long)(x * One), (long)(y * One));
        Map.ComputeBornPointRepulse(entity, TransformType.Warp);
        // The distance may be off by one fixed-point step because of rounding.
        Assert.InRange(entity.Transform2D.Pos.Distance(new((long)(outsideX * One), (long)(outsideY * One))), 0, 1);
    }

    [Fact]
    public void Only_the_born_points_of_the_current_group_are_used()
    {
        Assert.Equal(1u, Map.CurrentBornPointGroupId);
        Map.CurrentBornPointGroupId = 2;
        var before = _battle.Context.Random.CurrentSeed;
        Assert.Equal(Vector(15, 15), Map.GetBornPos(1));
        // A born point without extent has one possible position, so no random number may be drawn
        // for it.
        Assert.Equal(before, _battle.Context.Random.CurrentSeed);
        // The second group has no born point for camp 2.
        Assert.False(Map.HasBornPoint(2));

        // The countdown of a locked born point restarts when its group becomes the current one again.
        _battle.Run(10);
        Map.CurrentBornPointGroupId = 1;
        Assert.Equal(3000, Map.GetBornPoint(1)!.UnlockCountDownMs);

        // No born point belongs to group 7, so the current group becomes 0 and the centre is the
        // zero vector.
        Map.CurrentBornPointGroupId = 7;
        Assert.Equal((0u, Vector2d.Zero), (Map.CurrentBornPointGroupId, Map.GetBornPointCenter(1)));
    }

    private static Vector2d Vector(int x, int y) => new(new IntVec2(x, y));

    private static MapConfig CreateMap(params BornPointInfo[] bornPoints)
    {
        var map = Draw([.. Enumerable.Repeat(new string('.', 30), 20)]);
        map.BornPoints = bornPoints;
        return map;
    }
}

/*
 * Tests the position searches of the map against small drawn maps. CreateMap blocks the whole
 * square apart from the listed cells, and ToPos converts readable lengths to the map's fixed-point
 * positions. The nearest search is compared with exact results, the random searches with a single
 * possible cell and with an even spread. The last theory calls CastPos on a fully blocked map, so
 * its results depend on the bounds and the direction, not on open ground.
 */
using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>Searches for positions on the map.</summary>
public class MapPositionTests
{
    private const int MapSize = 12;

    /// <summary>
    /// The open cells of an otherwise blocked map, the start, the radius and the expected position. Lengths are in thousandths of
    /// a unit.
    /// </summary>
    public static TheoryData<string, (int X, int Y)[], (int X, int Y), int, (int X, int Y)> NearestPositions => new()
    {
        { "the edge of the cell below", [(5, 4)], (5500, 5500), 0, (5500, 5000) },
        { "a radius away from that edge", [(5, 4)], (5500, 5500), 200, (5500, 4800) },
        { "below comes before above", [(5, 4), (5, 6)], (5500, 5500), 0, (5500, 5000) },
        { "the nearer one of two corners", [(4, 4), (6, 4)], (5800, 5500), 0, (6000, 5000) },
        { "further out", [(5, 9)], (5500, 5500), 0, (5500, 9000) },
        { "the same cell, away from its walls", [(5, 5)], (5100, 5900), 300, (5300, 5700) },
        { "the same position, beside open ground", [(5, 5), (4, 5)], (5100, 5500), 300, (5100, 5500) },
        { "nowhere", [], (5500, 5500), 300, (5500, 5500) },
        { "back into the map", [(0, 5)], (-2000, 5500), 200, (200, 5500) },
    };

    /// <summary>
    /// Candidates are compared by their closest point, not by their centre. From (5800, 5500) the
    /// corner of cell (4, 4) is at (5000, 5000), about 940 away, and that of cell (6, 4) at (6000,
    /// 5000), about 540 away, so the latter wins. Cells below and above at equal distance resolve
    /// to the one below.
    /// </summary>
    [Theory]
    [MemberData(nameof(NearestPositions))]
    public void FindNearestPos_returns_the_nearest_position_on_ground(
        string name, (int X, int Y)[] open, (int X, int Y) from, int radius, (int X, int Y) expected)
    {
        using var battle = CreateMap(open);
        var found = battle.Map.FindNearestPos(ToPos(from), battle.Map.CheckGridHasGround, radius * 1000);
        Assert.True(ToPos(expected) == found, $"{name}: {found}");
    }

    [Fact]
    public void Random_searches_find_the_only_free_cell()
    {
        using var battle = CreateMap((7, 3));
        var map = battle.Map;
        // The searches draw at random, so one lucky draw could hit the free cell. Twenty rounds
        // make it likely that blocked cells are drawn as well and the search has to move on from
        // them.
        for (var i = 0; i < 20; i++)
        {
            Assert.Equal(ToPos((7500, 3500)), map.GetRandomPosOnGround(null));
            Assert.Equal(ToPos((7500, 3500)), map.GetRandomPosOnGroundStable(null));
            Assert.Equal(ToPos((7500, 3500)), map.GetRandomPosOnNoneTerrain(null));
        }
    }

    /// <summary>
    /// The outermost cells are blocked. If one of them is drawn, the search must not prefer one side of the map.
    /// </summary>
    [Fact]
    public void Random_positions_are_distributed_evenly_over_the_map()
    {
        const int draws = 4000;
        using var battle = new BattleFixture(Draw([.. Enumerable.Repeat(new string('.', MapSize), MapSize)]));
        // The size is even, so the center lies on the border between cells 5 and 6 and each side
        // has the same number of cells. With an odd size, the middle column would tip the count.
        var center = battle.Map.GetCenterPos();
        var positions = Enumerable.Range(0, draws).Select(_ => battle.Map.GetRandomPosOnNoneTerrain(null)).ToList();
        Assert.InRange(positions.Count(pos => pos.x < center.x), draws * 47 / 100, draws * 53 / 100);
        Assert.InRange(positions.Count(pos => pos.y < center.y), draws * 47 / 100, draws * 53 / 100);
    }

    /// <summary>
    /// The direction gives a ratio and need not have unit length. From (-1, 5) along (1, 1), x has
    /// to rise by 2 to reach the margin of 1, and y rises by 2 with it, which gives (1, 7).
    /// </summary>
    [Theory]
    [InlineData(0, 1, -1, 5, 1, 5)]
    [InlineData(1, 1, -1, 5, 1, 7)]
    [InlineData(2, 1, 15, 15, 7, 11)]
    public void A_position_outside_of_the_map_is_moved_into_it_along_a_direction(int dirX, int dirY, int x, int y, int castX, int castY)
    {
        using var battle = CreateMap();
        var cast = battle.Map.CastPos(new Vector2d(dirX, dirY), new Vector2d(new IntVec2(x, y)), FixedMath.One);
        // Rounding to whole units hides small fixed-point errors of the division along the
        // direction.
        Assert.Equal((castX, castY), ((int)Math.Round(cast.x / FixedMath.OneF), (int)Math.Round(cast.y / FixedMath.OneF)));
    }

    /// <summary>
    /// The factor 1000 turns thousandths into fixed point, where one unit is 1,000,000. The radius
    /// in the nearest search is scaled in the same way.
    /// </summary>
    private static Vector2d ToPos((int X, int Y) thousandths) => new(thousandths.X * 1000, thousandths.Y * 1000);

    private static BattleFixture CreateMap(params (int X, int Y)[] cells)
    {
        // The first string is the top row of the map, so the row index is mirrored to get y: row 0
        // holds y = 11.
        var rows = Enumerable.Range(0, MapSize).Select(row =>
            string.Concat(Enumerable.Range(0, MapSize).Select(x => cells.Contains((x, MapSize - 1 - row)) ? '.' : '#')));
        return new BattleFixture(Draw([.. rows]));
    }
}

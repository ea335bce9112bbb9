/*
 * Checks how the map picks a place: the nearest one that satisfies a condition, a random one, and
 * one pulled back from outside. Open builds a square map that is closed except for the given
 * cells, which leaves one right answer for most searches. Place turns thousandths of a unit into
 * fixed-point coordinates, so that the expected values stay readable. The random tests repeat
 * their draws, because a single one would prove little.
 */
using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>Where the map finds a place.</summary>
public class MapPlaceTests
{
    private const int Side = 12;

    /// <summary>Thousandths of a unit: where from, the radius, and the place; with the open cells of a map that is closed otherwise.</summary>
    public static TheoryData<string, (int X, int Y)[], (int X, int Y), int, (int X, int Y)> Nearest => new()
    {
        { "the edge of the cell below", [(5, 4)], (5500, 5500), 0, (5500, 5000) },
        { "a radius away from that edge", [(5, 4)], (5500, 5500), 200, (5500, 4800) },
        { "below comes before above", [(5, 4), (5, 6)], (5500, 5500), 0, (5500, 5000) },
        { "the nearer one of two corners", [(4, 4), (6, 4)], (5800, 5500), 0, (6000, 5000) },
        { "further out", [(5, 9)], (5500, 5500), 0, (5500, 9000) },
        { "the place itself, off its walls", [(5, 5)], (5100, 5900), 300, (5300, 5700) },
        { "the place itself, beside open ground", [(5, 5), (4, 5)], (5100, 5500), 300, (5100, 5500) },
        { "nowhere", [], (5500, 5500), 300, (5500, 5500) },
        { "back into the map", [(0, 5)], (-2000, 5500), 200, (200, 5500) },
    };

    /// <summary>
    /// The result keeps the radius as a distance from closed cells but not from open ones. In cell
    /// (5, 5) with radius 300, x = 5100 becomes 5300 if the left neighbour is closed, and stays
    /// 5100 if that neighbour is open. If no cell is open, the start itself is returned.
    /// </summary>
    [Theory]
    [MemberData(nameof(Nearest))]
    public void The_nearest_place_on_ground(string what, (int X, int Y)[] open, (int X, int Y) from, int radius, (int X, int Y) place)
    {
        using var battle = Open(open);
        var found = battle.Map.FindNearestPos(Place(from), battle.Map.CheckGridHasGround, radius * 1000);
        Assert.True(Place(place) == found, $"{what}: {found}");
    }

    [Fact]
    public void The_only_free_cell_is_found_from_every_start()
    {
        using var battle = Open((7, 3));
        var map = battle.Map;
        for (var i = 0; i < 20; i++)
        {
            Assert.Equal(Place((7500, 3500)), map.GetRandomPosOnGround(null));
            Assert.Equal(Place((7500, 3500)), map.GetRandomPosOnGroundStable(null));
            Assert.Equal(Place((7500, 3500)), map.GetRandomPosOnNoneTerrain(null));
        }
    }

    /// <summary>The outermost cells are closed: whoever draws one of them is led to another, as often on this side as on that.</summary>
    [Fact]
    public void Both_sides_of_an_even_map_get_as_many_random_places()
    {
        const int draws = 4000;
        using var battle = new BattleFixture(Draw([.. Enumerable.Repeat(new string('.', Side), Side)]));
        var middle = battle.Map.GetCenterPos();
        var places = Enumerable.Range(0, draws).Select(_ => battle.Map.GetRandomPosOnNoneTerrain(null)).ToList();
        // Of 4000 draws, 1880 to 2120 have to fall on the lower side. With even chances the
        // standard deviation is about 32, so the margin of 120 is nearly four deviations and
        // chance failures are rare.
        Assert.InRange(places.Count(place => place.x < middle.x), draws * 47 / 100, draws * 53 / 100);
        Assert.InRange(places.Count(place => place.y < middle.y), draws * 47 / 100, draws * 53 / 100);
    }

    /// <summary>
    /// The margin of one unit leaves 1 to 11 on each axis. From (15, 15) along (2, 1), y has to
    /// drop by 4, which takes 8 off x and gives (7, 11). A direction without an x part cannot
    /// correct x, so in the first case x is simply moved to 1.
    /// </summary>
    [Theory]
    [InlineData(0, 1, -1, 5, 1, 5)]
    [InlineData(1, 1, -1, 5, 1, 7)]
    [InlineData(2, 1, 15, 15, 7, 11)]
    public void A_place_outside_is_pulled_back_along_its_direction(int dirX, int dirY, int x, int y, int castX, int castY)
    {
        using var battle = Open();
        var cast = battle.Map.CastPos(new Vector2d(dirX, dirY), new Vector2d(new IntVec2(x, y)), FixedMath.One);
        Assert.Equal((castX, castY), ((int)Math.Round(cast.x / FixedMath.OneF), (int)Math.Round(cast.y / FixedMath.OneF)));
    }

    /// <summary>
    /// A unit is 1,000,000 in fixed point, hence the factor 1000: 7500 becomes 7,500,000, the
    /// middle of cell 7.
    /// </summary>
    private static Vector2d Place((int X, int Y) thousandths) => new(thousandths.X * 1000, thousandths.Y * 1000);

    private static BattleFixture Open(params (int X, int Y)[] cells)
    {
        // Rows are drawn from the top while y counts from the bottom, so cell (7, 3) belongs in
        // row 12 - 1 - 3 = 8.
        var rows = Enumerable.Range(0, Side).Select(row =>
            string.Concat(Enumerable.Range(0, Side).Select(x => cells.Contains((x, Side - 1 - row)) ? '.' : '#')));
        return new BattleFixture(Draw([.. rows]));
    }
}

/*
 * Tests two path finders on drawn maps, and the queries that relate a position to a fixed path.
 * The map's own Gpf is asked directly, while CreateFinder sets up a MapGridPathFinder, which takes
 * danger into account and can pause between steps. Results are compared as corner cells, so a
 * straight walk is a single node, its end. AreConnected provides an independent answer to whether
 * a cell can be reached.
 */
using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>Paths over the cells of a map.</summary>
public class PathFinderTests
{
    /// <summary>
    /// The first string is y = 7, so the wall stands at x = 4 from y = 2 to y = 5. The way below it
    /// passes y = 1, the way above it y = 6.
    /// </summary>
    private static readonly string[] MapWithWall =
    [
        "..........",
        "..........",
        "....#.....",
        "....#.....",
        "....#.....",
        "....#.....",
        "..........",
        "..........",
    ];

    [Fact]
    public void A_path_without_obstacles_has_a_single_node()
    {
        using var battle = new BattleFixture(Draw(MapWithWall));
        // Paths stay off the outermost cells of this 10 x 8 map, so the end (9, 7) becomes (8, 6).
        // In the same way (0, 0) becomes (1, 1), which is already the end, and the path is empty.
        Assert.Equal([new ShortVec2(8, 6)], battle.Map.Gpf.FindPath(new(1, 6), new(9, 7), null));
        Assert.Empty(battle.Map.Gpf.FindPath(new(0, 0), new(1, 1), null));
    }

    [Fact]
    public void A_path_leads_around_the_shorter_side_of_a_wall()
    {
        using var battle = new BattleFixture(Draw(MapWithWall));
        var path = battle.Map.Gpf.FindPath(new(2, 3), new(7, 3), null);
        Assert.Equal(new ShortVec2(7, 3), path[^1]);
        // Both ends are at y = 3. The way below the wall drops to 1, whereas the way above would
        // climb to 6 and leave the range.
        Assert.All(path, corner => Assert.InRange(corner.y, 1, 3));
    }

    [Fact]
    public void A_path_into_a_closed_room_ends_at_its_wall()
    {
        using var battle = new BattleFixture(Draw("........", "........", "...###..", "...#.#..", "...###..", "........", "........"));
        Assert.Equal([new ShortVec2(2, 3)], battle.Map.Gpf.FindPath(new(1, 3), new(4, 3), null));
    }

    [Fact]
    public void A_path_to_a_reachable_cell_ends_there()
    {
        var random = new FastRandom();
        for (var i = 0; i < 50; i++)
        {
            using var battle = new BattleFixture(Draw([.. Enumerable.Range(0, 16).Select(_ => RandomRow(random))]));
            var cells = battle.Map.Grids.Where(grid => grid.CanPath).ToArray();
            for (var j = 0; j < 20; j++)
            {
                var (start, end) = (cells[random.NextInt(cells.Length)], cells[random.NextInt(cells.Length)]);
                // A path to the start itself is empty and has no last node, and an unconnected end
                // cannot be reached, so neither pair fits the assertion.
                if (start == end || !AreConnected(start, end))
                    continue;

                var path = battle.Map.Gpf.FindPath(GetCell(start), GetCell(end), null);
                Assert.Equal(GetCell(end), path[^1]);
            }
        }
    }

    [Fact]
    public void The_cheapest_path_avoids_dangerous_cells()
    {
        using var battle = new BattleFixture(Draw(MapWithWall));
        var finder = CreateFinder(battle);
        Assert.Equal([new ShortVec2(8, 6)], GetCorners(finder.FindPath(new(2, 6), new(8, 6))));

        // With a threefold danger, a long detour is cheaper than leaving the dangerous cells directly.
        for (var i = 0; i < 3; i++)
            battle.Map.AddGridMark(5, 5, 6, 8, GridMarkType.Dangerous);

        var path = GetCorners(finder.FindPath(new(2, 6), new(8, 6)));
        Assert.Equal(new ShortVec2(8, 6), path[^1]);
        Assert.Contains(path, corner => corner.y <= 1);
    }

    [Fact]
    public void A_search_can_be_spread_over_several_frames()
    {
        using var battle = new BattleFixture();
        var finder = CreateFinder(battle);
        battle.Map.AddGridMark(15, 2, 16, 19, GridMarkType.InvalidPath);
        // The marked wall has 17 cells, fewer than the 30 that are updated per frame, so one frame
        // brings the path neighbours up to date.
        battle.Run(1);
        var expected = GetCorners(finder.FindPath(new(3, 15), new(25, 15)));

        finder.Start(new(3, 15), new(25, 15));
        // The first step must not finish the search, or the test would not show that it can be
        // resumed. The corners of the earlier path were copied to a list, so reusing the finder
        // does not affect them.
        Assert.False(finder.Continue());
        Assert.Equal(GpfState.Finding, finder.State);
        while (!finder.Continue())
        {
        }

        Assert.Equal(expected, GetCorners(finder.Result));
    }

    [Fact]
    public void The_cheapest_path_to_an_unreachable_cell_ends_near_it()
    {
        using var battle = new BattleFixture(
            Draw("..........", "..........", "......###.", "......#.#.", "......###.", "..........", ".........."));
        Assert.Equal([new ShortVec2(5, 3)], GetCorners(CreateFinder(battle).FindPath(new(1, 3), new(7, 3))));
    }

    /// <summary>
    /// The index is the node to head for next. (4, 1) is beside the first segment, so node 1
    /// follows. In the loop, (2, 9) is closest to the closing segment from (8, 8) to (0, 0), which
    /// leads to node 0.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 0, 0)]
    [InlineData(false, 4, 1, 1)]
    [InlineData(false, 9, 9, 2)]
    [InlineData(true, 2, 9, 0)]
    public void A_path_is_joined_at_the_most_suitable_node(bool loop, int x, int y, int index)
    {
        var path = new GridPathInfo { Loop = loop, NodeList = [new(0, 0), new(8, 0), new(8, 8)] };
        Assert.Equal(index, path.GetProperIndex(new Vector2d(new IntVec2(x, y))));
    }

    [Theory]
    [InlineData(4, 3, 9)]
    [InlineData(-3, 0, 9)]
    [InlineData(11, 12, 25)]
    [InlineData(8, 64, 3136)]
    [InlineData(64, 8, 3136)]
    public void The_distance_to_a_path_is_that_to_its_nearest_segment(int x, int y, int squared)
    {
        // The repeated first node makes a segment of length zero, which the distance must cope
        // with. For (11, 12) the nearest point is the node (8, 8), and 3² + 4² = 25.
        var path = new GridPathInfo { NodeList = [new(0, 0), new(0, 0), new(8, 0), new(8, 8)] };
        // Nodes stand for the centres of their cells, so the position is shifted by half a cell as
        // well.
        Assert.Equal(squared * FixedMath.One, path.GetMinDist2(new Vector2d(new IntVec2(x, y)) + Vector2d.Half));
    }

    private static string RandomRow(FastRandom random) =>
        string.Concat(Enumerable.Range(0, 20).Select(_ => random.NextInt(4) == 0 ? '#' : '.'));

    private static bool AreConnected(MapGrid start, MapGrid end)
    {
        var seen = new HashSet<MapGrid> { start };
        var pending = new Stack<MapGrid>(seen);
        while (pending.TryPop(out var grid))
        {
            // Odd indices are the four straight neighbours. Diagonal steps can be left out: they
            // do not cut corners, so straight steps reach the same cells.
            for (var side = 1; side < 8; side += 2)
            {
                if (grid.PathNbs[side] is { } next && seen.Add(next))
                    pending.Push(next);
            }
        }

        return seen.Contains(end);
    }

    /// <summary>
    /// The finder works on the map's own cells, so marks that are added after this call still
    /// influence its searches.
    /// </summary>
    private static MapGridPathFinder CreateFinder(BattleFixture battle)
    {
        var finder = new MapGridPathFinder();
        finder.Initialize(battle.Map.Width, battle.Map.Height, battle.Map.Grids);
        return finder;
    }

    private static ShortVec2 GetCell(MapGrid grid) => new((short)grid.X, (short)grid.Y);

    private static List<ShortVec2> GetCorners(GridPath? path)
    {
        var corners = new List<ShortVec2>();
        foreach (var corner in path)
            corners.Add(corner.Pos);

        return corners;
    }
}

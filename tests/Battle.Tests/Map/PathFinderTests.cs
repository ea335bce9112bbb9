using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>Ways over the cells of a map.</summary>
public class PathFinderTests
{
    private static readonly string[] Yard =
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
    public void A_free_way_is_a_straight_line()
    {
        using var battle = new BattleFixture(Draw(Yard));
        Assert.Equal([new ShortVec2(8, 6)], battle.Map.Gpf.FindPath(new(1, 6), new(9, 7), null));
        Assert.Empty(battle.Map.Gpf.FindPath(new(0, 0), new(1, 1), null));
    }

    [Fact]
    public void A_wall_is_walked_around_on_its_shorter_side()
    {
        using var battle = new BattleFixture(Draw(Yard));
        var path = battle.Map.Gpf.FindPath(new(2, 3), new(7, 3), null);
        Assert.Equal(new ShortVec2(7, 3), path[^1]);
        Assert.All(path, corner => Assert.InRange(corner.y, 1, 3));
    }

    [Fact]
    public void A_way_into_a_closed_room_ends_at_its_wall()
    {
        using var battle = new BattleFixture(Draw("........", "........", "...###..", "...#.#..", "...###..", "........", "........"));
        Assert.Equal([new ShortVec2(2, 3)], battle.Map.Gpf.FindPath(new(1, 3), new(4, 3), null));
    }

    [Fact]
    public void Whatever_can_be_reached_is_reached()
    {
        var random = new FastRandom();
        for (var i = 0; i < 50; i++)
        {
            using var battle = new BattleFixture(Draw([.. Enumerable.Range(0, 16).Select(_ => RandomRow(random))]));
            var cells = battle.Map.Grids.Where(grid => grid.CanPath).ToArray();
            for (var j = 0; j < 20; j++)
            {
                var (start, end) = (cells[random.NextInt(cells.Length)], cells[random.NextInt(cells.Length)]);
                if (start == end || !Connected(start, end))
                    continue;

                var path = battle.Map.Gpf.FindPath(Cell(start), Cell(end), null);
                Assert.Equal(Cell(end), path[^1]);
            }
        }
    }

    [Fact]
    public void The_cheapest_way_turns_around_danger_and_corners()
    {
        using var battle = new BattleFixture(Draw(Yard));
        var finder = Finder(battle);
        Assert.Equal([new ShortVec2(8, 6)], Corners(finder.FindPath(new(2, 6), new(8, 6))));

        // A long way round costs less than stepping out of danger that counts threefold.
        for (var i = 0; i < 3; i++)
            battle.Map.AddGridMark(5, 5, 6, 8, GridMarkType.Dangerous);

        var path = Corners(finder.FindPath(new(2, 6), new(8, 6)));
        Assert.Equal(new ShortVec2(8, 6), path[^1]);
        Assert.Contains(path, corner => corner.y <= 1);
    }

    [Fact]
    public void A_search_can_be_spread_over_frames()
    {
        using var battle = new BattleFixture();
        var finder = Finder(battle);
        battle.Map.AddGridMark(15, 2, 16, 19, GridMarkType.InvalidPath);
        battle.Run(1);
        var whole = Corners(finder.FindPath(new(3, 15), new(25, 15)));

        finder.Start(new(3, 15), new(25, 15));
        Assert.False(finder.Continue());
        Assert.Equal(GpfState.Finding, finder.State);
        while (!finder.Continue())
        {
        }

        Assert.Equal(whole, Corners(finder.Result));
    }

    [Fact]
    public void The_cheapest_way_to_a_closed_room_leads_as_near_as_it_can()
    {
        using var battle = new BattleFixture(Draw("..........", "..........", "......###.", "......#.#.", "......###.", "..........", ".........."));
        Assert.Equal([new ShortVec2(5, 3)], Corners(Finder(battle).FindPath(new(1, 3), new(7, 3))));
    }

    [Theory]
    [InlineData(false, 0, 0, 0)]
    [InlineData(false, 4, 1, 1)]
    [InlineData(false, 9, 9, 2)]
    [InlineData(true, 2, 9, 0)]
    public void A_follower_heads_for_the_next_node(bool loop, int x, int y, int index)
    {
        var path = new GridPathInfo { Loop = loop, NodeList = [new(0, 0), new(8, 0), new(8, 8)] };
        Assert.Equal(index, path.GetProperIndex(new Vector2d(new IntVec2(x, y))));
    }

    [Theory]
    [InlineData(4, 3, 9)]
    [InlineData(-3, 0, 9)]
    [InlineData(11, 12, 25)]
    public void The_distance_to_a_path_is_that_to_its_nearest_line(int x, int y, int squared)
    {
        var path = new GridPathInfo { NodeList = [new(0, 0), new(0, 0), new(8, 0), new(8, 8)] };
        Assert.Equal(squared * FixedMath.One, path.GetMinDist2(new Vector2d(new IntVec2(x, y)) + Vector2d.Half));
    }

    private static string RandomRow(FastRandom random) =>
        string.Concat(Enumerable.Range(0, 20).Select(_ => random.NextInt(4) == 0 ? '#' : '.'));

    private static bool Connected(MapGrid start, MapGrid end)
    {
        var seen = new HashSet<MapGrid> { start };
        var open = new Stack<MapGrid>(seen);
        while (open.TryPop(out var grid))
        {
            for (var side = 1; side < 8; side += 2)
            {
                if (grid.PathNbs[side] is { } next && seen.Add(next))
                    open.Push(next);
            }
        }

        return seen.Contains(end);
    }

    private static MapGridPathFinder Finder(BattleFixture battle)
    {
        var finder = new MapGridPathFinder();
        finder.Initialize(battle.Map.Width, battle.Map.Height, battle.Map.Grids);
        return finder;
    }

    private static ShortVec2 Cell(MapGrid grid) => new((short)grid.X, (short)grid.Y);

    private static List<ShortVec2> Corners(GridPath? path)
    {
        var corners = new List<ShortVec2>();
        foreach (var corner in path)
            corners.Add(corner.Pos);

        return corners;
    }
}

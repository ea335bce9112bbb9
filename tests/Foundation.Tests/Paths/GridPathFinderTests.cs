/*
 * Checks grid searches with maps drawn as text, where # is a wall, S the start and G the goal.
 * MarkPath parses a map, runs both overloads of FindPath on one finder and writes the step numbers
 * into the map, so that a test compares two drawings. The start is not part of a path. Cells turns
 * a path into a plain list and gives the path back for reuse.
 */
namespace Skirmish.Foundation.Tests;

public class GridPathFinderTests
{
    /// <summary>
    /// Cell 3 is needed because the diagonal from 2 to 4 would touch the wall beside it.
    /// </summary>
    [Fact]
    public void A_path_leads_around_walls_without_cutting_corners() => Assert.Equal(
        """
        .........
        .........
        ....#....
        ....#....
        .S1.#..G.
        ...2#.6..
        ...345...
        """,
        MarkPath("""
        .........
        .........
        ....#....
        ....#....
        .S..#..G.
        ....#....
        .........
        """));

    /// <summary>
    /// The diagonal from 1 to G would be shorter, but G lies on the border, so the path takes the
    /// straight steps through 2.
    /// </summary>
    [Fact]
    public void Diagonal_steps_never_end_on_the_outermost_cells() => Assert.Equal(
        """
        ....
        .S..
        .1..
        G2..
        """,
        MarkPath("""
        ....
        .S..
        ....
        G...
        """));

    /// <summary>
    /// The wall in column 6 separates the goal. Cell 5 is the reachable cell nearest to it, two
    /// columns away in the same row.
    /// </summary>
    [Fact]
    public void Paths_to_unreachable_goals_end_as_close_as_possible() => Assert.Equal(
        """
        .....5#G
        .S1234#.
        ......#.
        """,
        MarkPath("""
        ......#G
        .S....#.
        ......#.
        """));

    [Fact]
    public void A_merged_path_contains_only_its_turns_and_its_end() => Assert.Equal(
        """
        S...
        .###
        .###
        1..2
        """,
        MarkPath("""
        S...
        .###
        .###
        ...G
        """, merge: true));

    [Fact]
    public void A_search_stops_at_the_maximum_number_of_cells()
    {
        const string map = "S......G";
        // The start uses up one of the allowed cells: a maximum of 1 gives no step, and 3 gives
        // two steps.
        Assert.Equal(map, MarkPath(map, maxIter: 1));
        Assert.Equal("S12....G", MarkPath(map, maxIter: 3));
        // Without an S the start stays at (0, 0), which is also the goal here.
        Assert.Equal("G", MarkPath("G"));
    }

    // Returns the map with the cells of the path numbered in order. Both overloads of FindPath must return the same path.
    private static string MarkPath(string map, bool merge = false, int maxIter = 1000)
    {
        var rows = map.Split('\n').Select(row => row.ToCharArray()).ToArray();
        // The first row sets the width, so all rows of a map must be equally long. The grid is
        // indexed by x first, the rows by y first.
        var cells = new bool[rows[0].Length, rows.Length];
        ShortVec2 start = default, end = default;
        for (short y = 0; y < rows.Length; y++)
        {
            for (short x = 0; x < rows[y].Length; x++)
            {
                cells[x, y] = rows[y][x] != '#';
                if (rows[y][x] == 'S')
                    start = new(x, y);
                if (rows[y][x] == 'G')
                    end = new(x, y);
            }
        }

        var finder = new GridPathFinder();
        finder.Initialize(cells.GetLength(0), cells.GetLength(1));
        var path = Cells(finder.FindPath(cells, start, end, merge, maxIter));
        Assert.Equal(path, Cells(finder.FindPath((x, y) => cells[x, y], start, end, merge, maxIter)));

        for (var i = 0; i < path.Count; i++)
        {
            ref var cell = ref rows[path[i].y][path[i].x];
            // G stays visible at the end of a full path, but is numbered in a merged one, where
            // the end counts as a waypoint. Numbers are single characters, so a readable path has
            // at most nine.
            cell = cell == 'G' && !merge ? 'G' : (char)('1' + i);
        }

        return string.Join('\n', rows.Select(row => new string(row)));
    }

    private static List<ShortVec2> Cells(GridPath? path)
    {
        var cells = new List<ShortVec2>();
        foreach (var waypoint in path)
            cells.Add(waypoint.Pos);

        // The positions have to be copied before this call, which gives the waypoints back.
        path.UnlinkAndRecycleList();
        return cells;
    }
}

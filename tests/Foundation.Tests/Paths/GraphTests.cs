/*
 * Checks shortest path searches on a small directed graph, and tables that hold the distances
 * between its vertices. The searches ask QueryEdges for the outgoing edges of a vertex, while
 * CreateTable puts the same edges into a table. xUnit creates a new instance for every test case,
 * so _result starts with its one entry each time. A table needs Init, SetEdge and GeneratePath, in
 * this order, before its distances are read.
 */
namespace Skirmish.Foundation.Tests;

public class GraphTests
{
    // The direct path from 0 to 2 costs 20, the one through 1 costs 10. 3 is a dead end.
    private static readonly (int From, int To, int Length)[] Edges = [(0, 2, 20), (0, 1, 5), (1, 2, 5), (2, 4, 5), (0, 3, 1)];

    /// <summary>
    /// The entry that is already there shows that searches append and keep earlier content.
    /// </summary>
    private readonly List<int> _result = [99];

    /// <summary>
    /// With both flags off, only the vertices between the ends are added. The path from 0 to 0 has
    /// a single vertex, which needs both flags. From 3 nothing can be reached, so the list stays as
    /// it was.
    /// </summary>
    [Theory]
    [InlineData(0, 4, true, true, "99 0 1 2 4")]
    [InlineData(0, 4, false, false, "99 1 2")]
    [InlineData(0, 0, true, true, "99 0")]
    [InlineData(0, 0, false, true, "99")]
    [InlineData(0, 0, true, false, "99")]
    [InlineData(3, 4, true, true, "99")]
    public void The_cheapest_path_is_appended_to_the_result(int start, int end, bool includeStart, bool includeEnd, string route)
    {
        var found = GraphTraverser.Default.FindPath(QueryEdges, (_, _) => 0, start, end, _result, includeStart, includeEnd);

        Assert.Equal(start != 3, found);
        Assert.Equal(route, string.Join(' ', _result));
    }

    [Fact]
    public void Closed_vertices_are_reopened_for_a_cheaper_path()
    {
        // The heuristic makes the path through 1 look expensive, so that 2 is first closed with the higher cost.
        Assert.True(GraphTraverser.Default.FindPath(QueryEdges, (id, _) => id == 1 ? 18 : 0, 0, 4, _result, true, true));
        // Vertex 1 is rated 5 + 18 = 23, behind 2 at 20 but ahead of 4 at 25. So 2 is reached
        // again, now for 10, before the search gets to the goal.
        Assert.Equal([99, 0, 1, 2, 4], _result);
    }

    [Fact]
    public void A_traversal_visits_each_vertex_once_with_its_cost()
    {
        var visited = new List<(int, long)>();
        GraphTraverser.Default.Traverse(QueryEdges, 0, (id, cost) =>
        {
            visited.Add((id, cost));
            // Break only keeps the traversal from going on through 1. The other vertices are still
            // visited, but 2 costs 20 instead of 10, and 4 costs 25 instead of 15.
            return id == 1 ? GraphTraverseState.Break : GraphTraverseState.Continue;
        });
        Assert.Equal([(0, 0), (3, 1), (1, 5), (2, 20), (4, 25)], visited);
    }

    [Fact]
    public void The_nearest_valid_vertex_within_the_maximum_distance_is_found()
    {
        // Vertex 2 is 10 away and 4 is 15 away, so 2 is found, and it is appended without the
        // vertices before it. A maximum of 9 excludes both.
        Assert.True(GraphTraverser.Default.FindValidPath(QueryEdges, 0, _result, id => id is 2 or 4, 20, false));
        Assert.Equal([99, 2], _result);
        Assert.False(GraphTraverser.Default.FindValidPath(QueryEdges, 0, _result, id => id is 2 or 4, 9, false));
        Assert.Equal([99, 2], _result);
    }

    [Fact]
    public void A_search_works_after_another_one_has_thrown()
    {
        var traverser = new GraphTraverser();
        Assert.Throws<InvalidOperationException>(() =>
            traverser.Traverse(QueryEdges, 0, (id, _) => id == 1 ? throw new InvalidOperationException() : GraphTraverseState.Continue));
        Assert.True(traverser.FindPath(QueryEdges, (_, _) => 0, 0, 1, _result, true, true));
    }

    [Fact]
    public void A_path_table_contains_distances_and_next_vertices()
    {
        var table = CreateTable();
        Assert.Equal((10, 1, 3), (table.GetDistance(0, 2), table.GetNextVertex(0, 2), table.GetPathVertexCount(0, 2)));
        // The next vertex 0 of an unreachable pair is also a valid id, so callers must look at the
        // distance first. Id 5 is outside of the table and gives -1.
        Assert.Equal((int.MaxValue, 0), (table.GetDistance(2, 0), table.GetNextVertex(2, 0)));
        Assert.Equal((int.MaxValue, -1), (table.GetDistance(0, 5), table.GetNextVertex(0, 5)));
    }

    [Fact]
    public void Edges_can_be_disabled_and_enabled_again()
    {
        var table = CreateTable();
        table.AddInvalidVertex(1);
        table.AddInvalidEdge(0, 2, twoSide: true);
        table.SetEdge(0, 1, 7, twoSide: false);
        table.GeneratePath();
        Assert.Equal(int.MaxValue, table.GetDistance(0, 2));

        // Vertex 1 is still disabled, so the new length changes no path and the table stays up to
        // date. It is stored nevertheless: the final distance is 5 + 5 = 10, not 7 + 5 = 12.
        table.SetEdge(0, 1, 5, twoSide: false);
        Assert.False(table.Dirty);

        table.RemoveInvalidVertex(1);
        Assert.True(table.Dirty);
        table.GeneratePath();
        Assert.Equal(10, table.GetDistance(0, 2));
    }

    [Fact]
    public void Unconnected_vertices_of_the_small_table_have_the_maximum_distance()
    {
        var table = new IndexedApspTable();
        table.Init(3);
        table.GeneratePath();
        Assert.Equal(255, table.GetDistance(0, 2));

        table.SetEdge(0, 1, 10, twoSide: false);
        table.SetEdge(1, 2, 10, twoSide: false);
        table.GeneratePath();
        Assert.Equal((20, 1), (table.GetDistance(0, 2), table.GetNextVertex(0, 2)));

        var edges = new List<GraphEdge>();
        // The edges of a vertex include itself with 0 and unconnected vertices with 255. Vertex 2
        // has 255 here although its distance is 20, because only direct edges count.
        table.QueryEdges(0, edges);
        Assert.Equal([0, 10, 255], edges.Select(edge => edge.Length));
    }

    [Fact]
    public void The_path_along_the_next_vertices_has_the_stored_distance()
    {
        const int count = 30;
        var random = new FastRandom();
        var table = new ApspTable();
        table.Init(count);
        for (var i = 0; i < 100; i++)
            table.SetEdge(random.NextInt(count), random.NextInt(count), random.NextInt(0, 50), twoSide: false);
        table.GeneratePath();

        for (var start = 0; start < count; start++)
        {
            for (var end = 0; end < count; end++)
            {
                if (start == end || table.GetDistance(start, end) == int.MaxValue)
                    continue;

                List<int> steps = [start];
                while (steps[^1] != end)
                    steps.Add(table.GetNextVertex(steps[^1], end));

                List<int> searched = [];
                GraphTraverser.Default.FindPath(table.QueryEdges, (_, _) => 0, start, end, searched, true, true);

                // Lengths are compared instead of vertices, because several routes can be equally
                // short.
                Assert.Equal(table.GetDistance(start, end), LengthOf(steps));
                Assert.Equal(table.GetDistance(start, end), LengthOf(searched));
            }
        }

        // Pairs each vertex with its successor and adds up the direct edges, so 0, 1, 2 gives the
        // edge 0 to 1 plus the edge 1 to 2.
        int LengthOf(List<int> route) => route.Zip(route.Skip(1), table.GetEdgeDistance).Sum();
    }

    private static ApspTable CreateTable()
    {
        var table = new ApspTable();
        table.Init(5);
        foreach (var (from, to, length) in Edges)
            table.SetEdge(from, to, length, twoSide: false);
        table.GeneratePath();
        return table;
    }

    private static void QueryEdges(int id, List<GraphEdge> edges) =>
        edges.AddRange(Edges.Where(e => e.From == id).Select(e => new GraphEdge { StartID = id, EndID = e.To, Length = e.Length }));
}

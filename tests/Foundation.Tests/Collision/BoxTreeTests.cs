/*
 * Checks the tree of bounding boxes and the BroadPhase that finds overlapping pairs. Coordinates
 * are fixed-point numbers in which 1000000 stands for 1, and Box builds a box of size 1 from whole
 * numbers. The tree stores boxes enlarged by 1 on each side, and queries work on these, so boxes
 * that don't touch can still be reported.
 */
namespace Skirmish.Foundation.Tests;

public class BoxTreeTests
{
    private readonly DynamicTree<int> _tree = new();

    [Fact]
    public void Queries_return_the_same_as_a_linear_search()
    {
        var random = new FastRandom();
        var proxies = new List<int>();
        for (var i = 0; i < 2000; i++)
        {
            // Removal begins only above 100 entries, so that the tree becomes large before nodes
            // are freed and reused.
            if (proxies.Count > 100 && random.NextInt(3) == 0)
            {
                var index = random.NextInt(proxies.Count);
                _tree.DestroyProxy(proxies[index]);
                proxies.RemoveAt(index);
            }
            else if (proxies.Count > 0 && random.NextInt(2) == 0)
            {
                // A proxy keeps its id when it moves, so the list needs no update.
                _tree.MoveProxy(proxies[random.NextInt(proxies.Count)], RandomBox(random), Vector2d.One);
            }
            else
            {
                proxies.Add(_tree.CreateProxy(RandomBox(random), i));
            }
        }

        _tree.Validate();
        Assert.InRange(_tree.GetMaxBalance(), 0, 1);
        AssertFindsAll(proxies, random);

        // Rebuilding replaces the inner structure, but the ids of the proxies must stay valid for
        // the search that follows.
        _tree.RebuildBottomUp();
        _tree.Validate();
        AssertFindsAll(proxies, random);
    }

    [Fact]
    public void Nodes_are_only_moved_when_they_leave_their_enlarged_box()
    {
        var proxy = _tree.CreateProxy(Box(0, 0), 7);
        Assert.Equal(new(new(-1000000, -1000000), new(2000000, 2000000)), _tree.GetFatAABB(proxy));

        // The box now reaches from 1 to 2, which still lies within the stored -1 to 2.
        Assert.False(_tree.MoveProxy(proxy, Box(1, 0), Vector2d.Right));
        Assert.True(_tree.MoveProxy(proxy, Box(2, 0), new(1000000, -500000)));
        // The new box from 2 to 3 is enlarged to 1 to 4, then stretched by twice the displacement
        // in its direction: by 2 to the right, up to 6, and by 1 downwards, to -2.
        Assert.Equal(new(new(1000000, -2000000), new(6000000, 2000000)), _tree.GetFatAABB(proxy));
        Assert.Equal(7, _tree.GetUserData(proxy));

        _tree.ShiftOrigin(Vector2d.Right);
        // Shifting subtracts the new origin, so the left edge goes from 1 to 0.
        Assert.Equal(0, _tree.GetFatAABB(proxy).Min.x);
    }

    [Fact]
    public void Callbacks_can_stop_a_query_or_shorten_a_ray()
    {
        for (var x = 0; x < 10; x++)
            _tree.CreateProxy(Box(5 * x, 0), x);

        var calls = 0;
        // Returning false ends the query, here at the third of the ten boxes in the area.
        _tree.Query(_ => ++calls < 3, new(Vector2d.Zero, new(50000000, 1000000)));
        Assert.Equal(3, calls);

        // The handler's return value controls the ray: -1 leaves it as it is, so all ten boxes are
        // hit, and 0 ends it at the first hit.
        Assert.Equal(10, Cast(-1).Count);
        Assert.Single(Cast(0));
        // Which box is hit first depends on the tree's structure. Once the ray is shortened, only
        // the nearest box, number 0, may still follow.
        Assert.All(Cast(1).Skip(1), x => Assert.Equal(0, x));
    }

    [Fact]
    public void Each_pair_is_reported_once_with_the_smaller_id_first()
    {
        var phase = new BroadPhase();
        var colliders = Enumerable.Range(0, 4).Select(_ => new SimCollider()).ToArray();
        int[] proxies = [.. colliders.Select((collider, i) => phase.CreateProxy(Box(i == 3 ? 50 : i, 0), collider))];
        phase.DestroyProxy(proxies[1]);
        // Boxes 0 and 2 have a gap of 1 between them, but their enlarged forms reach up to 2 and
        // down to 1 and so overlap.
        Assert.Equal([(0, 2)], Pairs());
        // Only proxies that are new, moved or touched since the last call are examined.
        Assert.Empty(Pairs());

        phase.MoveProxy(proxies[3], Box(0, 0), Vector2d.Zero);
        // The pair of 0 and 2 is missing because neither of them has moved.
        Assert.Equal([(0, 3), (2, 3)], Pairs());

        phase.TouchProxy(proxies[0]);
        // Touching marks a proxy as moved without changing its box, so its existing pairs are
        // reported again.
        Assert.Equal([(0, 2), (0, 3)], Pairs());
        Assert.Equal(3, phase.GetProxyCount());

        List<(int, int)> Pairs()
        {
            var pairs = new List<(int, int)>();
            phase.UpdatePairs((a, b) => pairs.Add((Array.IndexOf(colliders, a), Array.IndexOf(colliders, b))));
            return pairs;
        }
    }

    private void AssertFindsAll(List<int> proxies, FastRandom random)
    {
        for (var i = 0; i < 50; i++)
        {
            var box = RandomBox(random);
            var found = new List<int>();
            _tree.Query(id => { found.Add(id); return true; }, box);
            // The linear search must use the enlarged boxes as well. Both sides are sorted, since
            // the tree reports hits in no particular order.
            Assert.Equal(proxies.Where(id => _tree.GetFatAABB(id).TestOverlap(box)).Order(), found.Order());
        }
    }

    private List<int> Cast(long returnValue)
    {
        var handler = new Handler(_tree, returnValue);
        // The ray runs at half the height of the boxes, from 5 to the left of the first one, and
        // is long enough to reach the last at 45.
        _tree.RayCast(handler, new() { StartPos = new(-5000000, 500000), Direction = Vector2d.Right, MaxDistance = 100000000 });
        return handler.Hits;
    }

    private static AABB2d RandomBox(FastRandom random) => Box(random.NextInt(100), random.NextInt(100));

    private static AABB2d Box(int x, int y) => new(new(new IntVec2(x, y)), new(new IntVec2(x + 1, y + 1)));

    private sealed class Handler(DynamicTree<int> tree, long returnValue) : IDynmicTreeRayCastHandler
    {
        public readonly List<int> Hits = [];

        public long OnHitTreeNode(RayCastInput input, int nodeId)
        {
            Hits.Add(tree.GetUserData(nodeId));
            return returnValue;
        }
    }
}

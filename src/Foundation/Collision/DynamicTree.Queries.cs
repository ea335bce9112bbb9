/*
 * Walks the tree with an explicit stack of node ids. Both searches start at the root, drop a node
 * with its whole subtree if its box is missed, push the children of inner nodes and hand leaves to
 * the caller. A ray cast also narrows its own search while it runs.
 */
namespace Skirmish.Foundation;

public sealed partial class DynamicTree<T>
{
    /// <summary>Calls back for every object whose enlarged box overlaps the box, until the callback returns false.</summary>
    public void Query(Func<int, bool> callback, in AABB2d aabb)
    {
        var stack = StartTraversal();
        while (stack.Count > 0)
        {
            var id = stack.Pop();
            var node = _nodes[id];
            if (!node.Aabb.TestOverlap(aabb))
                continue;

            if (!node.IsLeaf())
                PushChildren(stack, node);
            else if (!callback(id))
                break;
        }

        ObjectPool<FastStack<int>>.DefaultRecycle(stack);
    }

    /// <summary>Calls the handler for every object whose box the ray hits. The handler can shorten the ray.</summary>
    public void RayCast(IDynmicTreeRayCastHandler handler, in RayCastInput input)
    {
        var ray = input;
        var box = BoxOf(ray);
        var normal = ray.Direction.rotatedLeft;

        var stack = StartTraversal();
        while (stack.Count > 0)
        {
            var id = stack.Pop();
            var node = _nodes[id];
            if (!node.Aabb.TestOverlap(box) || Misses(ray.StartPos, normal, node.Aabb))
                continue;

            if (!node.IsLeaf())
            {
                PushChildren(stack, node);
                continue;
            }

            var distance = handler.OnHitTreeNode(ray, id);
            if (distance == 0)
                break;

            if (distance > 0)
            {
                // The box must follow the new length, so that nodes still on the stack are culled
                // against the remaining ray.
                ray.MaxDistance = distance;
                box = BoxOf(ray);
            }
        }

        ObjectPool<FastStack<int>>.DefaultRecycle(stack);
    }

    private static AABB2d BoxOf(in RayCastInput ray)
    {
        var end = ray.StartPos + ray.Direction.FixMul(ray.MaxDistance);
        return new(Vector2d.Min(ray.StartPos, end), Vector2d.Max(ray.StartPos, end));
    }

    /// <summary>
    /// Projects the box onto the ray's normal. For a ray from (0, 0) along x and a box with center
    /// (5, 3) and size (2, 2), the distance 3 minus the half extent 1 leaves 2, a miss.
    /// </summary>
    private static bool Misses(Vector2d start, Vector2d normal, in AABB2d box) =>
        FixedMath.Abs(normal.Dot(start - box.Center)) - normal.Abs().Dot(box.Size / 2) > 0;

    private FastStack<int> StartTraversal()
    {
        var stack = ObjectPool<FastStack<int>>.DefaultAlloc();
        // A search that stops early recycles its stack with ids still on it.
        stack.FastClear();
        if (_root != NullNodeId)
            stack.Push(_root);

        return stack;
    }

    private static void PushChildren(FastStack<int> stack, DynamicTreeNode node)
    {
        stack.Push(node.Child1);
        stack.Push(node.Child2);
    }
}

/*
 * Measures the tree's quality, rebuilds it, shifts its coordinates and checks its invariants. The
 * metrics scan the node array directly, so they must tell used nodes from free ones by their
 * height. The rebuild keeps the leaves and replaces all inner nodes, using the same allocation and
 * joining as normal insertion, but without rotations. Validation descends from the root and
 * compares the cached links, heights and boxes with the children.
 */
using System.Diagnostics;

namespace Skirmish.Foundation;

// Metrics, validation and rebuilding of the tree.
public sealed partial class DynamicTree<T>
{
    public int GetHeight() => _root == NullNodeId ? 0 : _nodes[_root].Height;

    /// <summary>The maximum difference in height between two siblings.</summary>
    public int GetMaxBalance()
    {
        var balance = 0;
        foreach (var node in _nodes)
        {
            // Free nodes and leaves have no children to compare, and at height 1 both children are
            // leaves with a difference of 0.
            if (node.Height > 1)
                balance = Math.Max(balance, Math.Abs(_nodes[node.Child2].Height - _nodes[node.Child1].Height));
        }

        return balance;
    }

    /// <summary>Sum of the perimeters of all boxes, relative to the root's. Queries are faster if it is small.</summary>
    public long GetAreaRatio()
    {
        if (_root == NullNodeId)
            return 0;

        var sum = 0L;
        foreach (var node in _nodes)
        {
            // Free nodes keep their last box, which must not count. A root with perimeter 40 over
            // leaves with 20 and 24 gives 84 / 40 = 2.1.
            if (node.Height != DynamicTreeNode.Free)
                sum += node.Aabb.GetPerimeter();
        }

        return FixedMath.FixDiv(sum, _nodes[_root].Aabb.GetPerimeter());
    }

    /// <summary>Rebuilds the tree by joining the closest boxes first, for faster queries. Takes O(n³) time.</summary>
    public void RebuildBottomUp()
    {
        var roots = new List<int>();
        for (var id = 0; id < _nodes.Length; id++)
        {
            // Leaves stay in their slots, so proxy ids remain valid. The freed inner nodes are
            // enough for the new ones, as n leaves need n - 1 parents either way.
            if (_nodes[id].Height == 0)
                roots.Add(id);
            else if (_nodes[id].Height > 0)
                FreeNode(id);
        }

        while (roots.Count > 1)
        {
            var (i, j) = FindClosestPair(roots);
            var parent = AllocateNode();
            Join(parent, roots[i], roots[j]);
            // Fills the gap at j with the last entry. With i = 0, j = 1 and parent 5, the list 4,
            // 7, 9, 2 becomes 5, 2, 9. Since i < j, the parent is never in the entry that is
            // removed.
            roots[j] = roots[^1];
            roots[i] = parent;
            roots.RemoveAt(roots.Count - 1);
        }

        _root = roots.Count == 0 ? NullNodeId : roots[0];
        if (_root != NullNodeId)
            _nodes[_root].Parent = NullNodeId;
    }

    /// <summary>
    /// Closeness is the perimeter of the combined box, so large boxes count as distant even if they
    /// touch. Ties keep the first pair found. Needs at least two ids, otherwise it returns (0, 0).
    /// </summary>
    private (int, int) FindClosestPair(List<int> ids)
    {
        var best = (0, 0);
        var bestCost = long.MaxValue;
        for (var i = 0; i < ids.Count; i++)
        {
            for (var j = i + 1; j < ids.Count; j++)
            {
                var cost = AABB2d.CombineFrom(_nodes[ids[i]].Aabb, _nodes[ids[j]].Aabb).GetPerimeter();
                if (cost < bestCost)
                    (best, bestCost) = ((i, j), cost);
            }
        }

        return best;
    }

    /// <summary>Moves the origin of the coordinates.</summary>
    public void ShiftOrigin(Vector2d newOrigin)
    {
        foreach (var node in _nodes)
        {
            // Nodes are objects, so this changes the stored box. Shifting both corners equally
            // keeps sizes and containment, and the structure stays valid.
            node.Aabb.Min -= newOrigin;
            node.Aabb.Max -= newOrigin;
        }
    }

    /// <summary>Computes the height from the children instead of the cached values.</summary>
    public int ComputeHeight() => _root == NullNodeId ? 0 : ComputeHeight(_root);

    /// <summary>
    /// Needs an existing node, not NullNodeId. A leaf beside a node with two leaves gives 1 +
    /// max(0, 1) = 2.
    /// </summary>
    public int ComputeHeight(int nodeId)
    {
        var node = _nodes[nodeId];
        return node.IsLeaf() ? 0 : 1 + Math.Max(ComputeHeight(node.Child1), ComputeHeight(node.Child2));
    }

    /// <summary>Checks the tree's consistency in debug builds.</summary>
    [Conditional("DEBUG")]
    public void Validate()
    {
        ValidateStructure(_root);
        ValidateMetrics(_root);
        Debug.Assert(_root == NullNodeId || _nodes[_root].Parent == NullNodeId, "The root has a parent.");
        Debug.Assert(_nodes.Count(node => node.Height != DynamicTreeNode.Free) == _nodeCount, "The count of nodes is wrong.");
    }

    [Conditional("DEBUG")]
    public void ValidateStructure(int index)
    {
        if (index == NullNodeId || _nodes[index].IsLeaf())
            return;

        foreach (var child in new[] { _nodes[index].Child1, _nodes[index].Child2 })
        {
            Debug.Assert(_nodes[child].Parent == index, "The parent index of a child is wrong.");
            ValidateStructure(child);
        }
    }

    [Conditional("DEBUG")]
    public void ValidateMetrics(int index)
    {
        if (index == NullNodeId || _nodes[index].IsLeaf())
            return;

        var node = _nodes[index];
        Debug.Assert(node.Height == ComputeHeight(index), "A height is wrong.");
        foreach (var child in new[] { node.Child1, node.Child2 })
        {
            // Queries rely on this: they skip a whole subtree if the parent's box is missed.
            Debug.Assert(node.Aabb.Contains(_nodes[child].Aabb), "The box of a child is not inside its parent's box.");
            ValidateMetrics(child);
        }
    }
}

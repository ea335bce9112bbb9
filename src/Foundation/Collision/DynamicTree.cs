namespace Skirmish.Foundation;

/// <summary>Called for every object that a ray may hit.</summary>
public interface IDynmicTreeRayCastHandler
{
    /// <summary>Returns the ray's new maximum distance, 0 to stop, or a negative value to continue unchanged.</summary>
    long OnHitTreeNode(RayCastInput input, int nodeId);
}

/// <summary>
/// A dynamic bounding volume tree for box queries and ray casts. Boxes are stored with a margin, so that small movements do not
/// change the tree. Objects are identified by the index of their node, the proxy id.
/// </summary>
public sealed partial class DynamicTree<T>
{
    public const int NullNodeId = -1;
    public const long AabbExtension = FixedMath.One;
    public const long AabbMultiplier = FixedMath.Two;
    public static readonly Vector2d AabbExtensionVec = new(AabbExtension, AabbExtension);

    private const int StartCapacity = 16;

    private DynamicTreeNode[] _nodes = [];
    private int _root = NullNodeId;
    private int _nodeCount;
    private int _freeList = NullNodeId;

    public DynamicTree() => Grow(StartCapacity);

    public int CreateProxy(in AABB2d aabb, T userData)
    {
        var proxyId = AllocateNode();
        _nodes[proxyId].Aabb = Extended(aabb);
        _nodes[proxyId].UserData = userData;
        InsertLeaf(proxyId);
        return proxyId;
    }

    public void DestroyProxy(int proxyId)
    {
        RemoveLeaf(proxyId);
        FreeNode(proxyId);
    }

    /// <summary>
    /// Returns true if the object has left its enlarged box. The new box is also extended in the direction of the movement.
    /// </summary>
    public bool MoveProxy(int proxyId, in AABB2d aabb, Vector2d displacement)
    {
        var leaf = _nodes[proxyId];
        if (leaf.Aabb.Contains(aabb))
            return false;

        RemoveLeaf(proxyId);
        var predictedMove = displacement.FixMul(AabbMultiplier);
        leaf.Aabb = Extended(aabb);
        leaf.Aabb.Min += Vector2d.Min(predictedMove, Vector2d.Zero);
        leaf.Aabb.Max += Vector2d.Max(predictedMove, Vector2d.Zero);
        InsertLeaf(proxyId);
        return true;
    }

    public T GetUserData(int proxyId) => _nodes[proxyId].UserData;

    public AABB2d GetFatAABB(int proxyId) => _nodes[proxyId].Aabb;

    private static AABB2d Extended(in AABB2d aabb) => new(aabb.Min - AabbExtensionVec, aabb.Max + AabbExtensionVec);

    private int AllocateNode()
    {
        if (_freeList == NullNodeId)
            Grow(2 * _nodes.Length);

        var id = _freeList;
        var node = _nodes[id];
        _freeList = node.Parent;
        _nodeCount++;

        node.Parent = node.Child1 = node.Child2 = NullNodeId;
        node.Height = 0;
        node.UserData = default!;
        return id;
    }

    private void FreeNode(int id)
    {
        _nodes[id].Parent = _freeList;
        _nodes[id].Height = DynamicTreeNode.Free;
        _freeList = id;
        _nodeCount--;
    }

    private void Grow(int capacity)
    {
        _freeList = _nodes.Length;
        Array.Resize(ref _nodes, capacity);
        for (var i = _freeList; i < capacity; i++)
            _nodes[i] = new() { Parent = i + 1 < capacity ? i + 1 : NullNodeId };
    }

    private void InsertLeaf(int leaf)
    {
        if (_root == NullNodeId)
        {
            _root = leaf;
            _nodes[leaf].Parent = NullNodeId;
            return;
        }

        var sibling = FindSibling(_nodes[leaf].Aabb);
        var parent = AllocateNode();
        ReplaceChild(_nodes[sibling].Parent, sibling, parent);
        Join(parent, sibling, leaf);
        RefitUpward(parent);
    }

    /// <summary>Finds the sibling that increases the tree's boxes the least.</summary>
    private int FindSibling(in AABB2d aabb)
    {
        var id = _root;
        while (!_nodes[id].IsLeaf())
        {
            var node = _nodes[id];
            var combined = AABB2d.CombineFrom(node.Aabb, aabb).GetPerimeter();

            // The cost of a new parent here, and the increase of all ancestors' boxes if the leaf is inserted further down.
            var cost = 2 * combined;
            var inherited = 2 * (combined - node.Aabb.GetPerimeter());
            var cost1 = inherited + CostOfDescent(node.Child1, aabb);
            var cost2 = inherited + CostOfDescent(node.Child2, aabb);
            if (cost < cost1 && cost < cost2)
                break;

            id = cost1 < cost2 ? node.Child1 : node.Child2;
        }

        return id;
    }

    private long CostOfDescent(int id, in AABB2d aabb)
    {
        var node = _nodes[id];
        var combined = AABB2d.CombineFrom(node.Aabb, aabb).GetPerimeter();
        return node.IsLeaf() ? combined : combined - node.Aabb.GetPerimeter();
    }

    private void RemoveLeaf(int leaf)
    {
        if (leaf == _root)
        {
            _root = NullNodeId;
            return;
        }

        var parent = _nodes[leaf].Parent;
        var grandParent = _nodes[parent].Parent;
        var sibling = _nodes[parent].Child1 == leaf ? _nodes[parent].Child2 : _nodes[parent].Child1;
        ReplaceChild(grandParent, parent, sibling);
        FreeNode(parent);
        RefitUpward(grandParent);
    }

    /// <summary>Replaces a child of a node. Without a parent, replaces the root.</summary>
    private void ReplaceChild(int parent, int old, int child)
    {
        _nodes[child].Parent = parent;
        if (parent == NullNodeId)
            _root = child;
        else if (_nodes[parent].Child1 == old)
            _nodes[parent].Child1 = child;
        else
            _nodes[parent].Child2 = child;
    }

    private void Join(int parent, int child1, int child2)
    {
        _nodes[parent].Child1 = child1;
        _nodes[parent].Child2 = child2;
        _nodes[child1].Parent = parent;
        _nodes[child2].Parent = parent;
        Refit(parent);
    }

    private void Refit(int id)
    {
        var node = _nodes[id];
        var (child1, child2) = (_nodes[node.Child1], _nodes[node.Child2]);
        node.Aabb.Combine(child1.Aabb, child2.Aabb);
        node.Height = 1 + Math.Max(child1.Height, child2.Height);
    }

    private void RefitUpward(int id)
    {
        while (id != NullNodeId)
        {
            id = Balance(id);
            Refit(id);
            id = _nodes[id].Parent;
        }
    }

    /// <summary>Rotates the tree if one child is higher by two or more. Returns the root of the resulting subtree.</summary>
    private int Balance(int id)
    {
        var node = _nodes[id];
        if (node.IsLeaf() || node.Height < 2)
            return id;

        var balance = _nodes[node.Child2].Height - _nodes[node.Child1].Height;
        return balance switch
        {
            > 1 => RotateUp(node.Child2, id),
            < -1 => RotateUp(node.Child1, id),
            _ => id,
        };
    }

    // The rotated child keeps its higher child, and passes the other one to its old parent.
    private int RotateUp(int child, int parent)
    {
        var (keptChild, movedChild) = (_nodes[child].Child1, _nodes[child].Child2);
        if (_nodes[keptChild].Height <= _nodes[movedChild].Height)
            (keptChild, movedChild) = (movedChild, keptChild);

        ReplaceChild(_nodes[parent].Parent, parent, child);
        ReplaceChild(parent, child, movedChild);
        Refit(parent);
        Join(child, parent, keptChild);
        return child;
    }

    private sealed class DynamicTreeNode
    {
        public const int Free = -1;

        public AABB2d Aabb;

        /// <summary>The next free node, if this one is free.</summary>
        public int Parent;
        public int Child1 = NullNodeId;
        public int Child2 = NullNodeId;

        /// <summary>0 for a leaf, <see cref="Free"/> for a free node.</summary>
        public int Height = Free;
        public T UserData = default!;

        public bool IsLeaf() => Child1 == NullNodeId;
    }
}

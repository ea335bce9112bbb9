namespace Skirmish.Battle;

/// <summary>Follows a path of nodes, optionally in a loop. Starts at the most suitable node.</summary>
public abstract class NodePathMoveAction<T, TInfo> : MoveAction<T>
    where T : NodePathMoveAction<T, TInfo>, new()
    where TInfo : class
{
    private const int NoNode = -1;

    private long _stopDist2;
    private int _curNodeIdx;

    protected TInfo? Info { get; private set; }

    /// <summary>The squared distance at which a node counts as reached.</summary>
    protected long RepathDist2 { get; private set; }

    protected abstract bool Loop { get; }
    protected abstract int NodeCount { get; }

    public override void InitAction(ComMovement move)
    {
        base.InitAction(move);
        Finished = true;
    }

    /// <summary>When the path changes, the action continues at the node with the same index.</summary>
    public void SetTarget(TInfo? info, long stopDist, long repathDist)
    {
        _stopDist2 = FixedMath.FixSquare(stopDist);
        RepathDist2 = FixedMath.FixSquare(repathDist);
        if (info == Info)
            return;

        Info = info;
        Finished = info == null;
    }

    public override void UpdateFrame()
    {
        if (Finished || !HasNode && !SelectFirstNode())
            return;

        var node = GetNode(_curNodeIdx);
        if (Pos.SqrDistance(node) <= ReachDist2 && !Advance(ref node))
            StopAction();
        else
            Follow(node);
    }

    protected override void Clear()
    {
        base.Clear();
        Info = null;
        _curNodeIdx = NoNode;
    }

    protected abstract Vector2d GetNode(int index);

    /// <summary>Returns the index of the node at which to start from a position. The path must not be empty.</summary>
    protected abstract int FindFirstNode(Vector2d pos);

    /// <summary>Called when the next node becomes the current one. Returns the position to move to in this frame.</summary>
    protected virtual Vector2d OnNextNode(Vector2d reached, Vector2d next) => reached;

    protected void RepathTo(Vector2d node) => Route.Plan(Map, Pos, node);

    private bool HasNode => (uint)_curNodeIdx < (uint)NodeCount;
    private long ReachDist2 => !Loop && _curNodeIdx == NodeCount - 1 ? _stopDist2 : RepathDist2;

    private bool SelectFirstNode()
    {
        if (NodeCount == 0)
        {
            _curNodeIdx = NoNode;
            return false;
        }

        _curNodeIdx = FindFirstNode(Pos);
        RepathTo(GetNode(_curNodeIdx));
        return true;
    }

    /// <summary>Returns false at the end of the path.</summary>
    private bool Advance(ref Vector2d node)
    {
        _curNodeIdx++;
        if (_curNodeIdx == NodeCount)
        {
            if (!Loop)
                return false;

            _curNodeIdx = 0;
        }

        node = OnNextNode(node, GetNode(_curNodeIdx));
        return true;
    }
}

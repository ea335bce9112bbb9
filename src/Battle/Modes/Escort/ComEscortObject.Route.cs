namespace Skirmish.Battle;

/// <content>The route. It consists of segments that end at checkpoints. Within a segment, the cart moves from cell to cell.</content>
public partial class ComEscortObject
{
    private Vector2d _startPos;

    public EscortNodeData[] Nodes { get; private set; } = [];

    /// <summary>The index of the current segment. After the last one, this is the number of segments.</summary>
    public int CurNodeIdx { get; private set; }

    /// <summary>The index of the cell in the current segment to which the cart is moving.</summary>
    public int CurPathIdx { get; private set; }

    public long TotalLength => LengthUntil(Nodes.Length, 0, out _);

    /// <summary>The distance that the cart has covered. The cart is always between the previous cell and the next one.</summary>
    public long CurrentLength => LengthUntil(CurNodeIdx, CurPathIdx + 1, out var next) - Entity.Transform2D.Pos.Distance(next);

    public long LeftLength => TotalLength - CurrentLength;

    public long CurrentRatio => TotalLength is > 0 and var total ? FixedMath.FixDiv(CurrentLength, total) : FixedMath.One;

    public static Vector2d GridToPos(IntVec2 cell) => cell.Center;

    public long GetNodeLength(int idx) =>
        idx < 0 || idx >= Nodes.Length ? 0 : LengthUntil(idx + 1, 0, out _) - LengthUntil(idx, 0, out _);

    /// <summary>The remaining route, starting at the cart's cell. The caller must recycle the list.</summary>
    public GridPath GetGridPath()
    {
        GridPath? path = null;
        for (var node = Nodes.Length - 1; node >= CurNodeIdx; node--)
        {
            var cells = Nodes[node].Path;
            for (var i = cells.Count - 1; i >= (node == CurNodeIdx ? CurPathIdx : 0); i--)
                GridPath.AddFirst(ref path, cells[i].x, cells[i].y);
        }

        var pos = Entity.Transform2D.Pos;
        GridPath.AddFirst(ref path, (int)(pos.x / FixedMath.One), (int)(pos.y / FixedMath.One));
        return path!;
    }

    private void SetRoute(Vector2d start, EscortNodeData[] nodes)
    {
        (_startPos, Nodes) = (start, nodes);
        CurNodeIdx = CurPathIdx = 0;
    }

    private Vector2d GetPos(int node, int idx)
    {
        if (idx < 0)
            return GetEndPos(node - 1);

        return node < Nodes.Length && idx < Nodes[node].Path.Count ? Nodes[node].Path[idx].Center : GetEndPos(node);
    }

    // A segment without cells ends at the end of the previous one.
    private Vector2d GetEndPos(int node)
    {
        for (var i = Math.Min(node, Nodes.Length - 1); i >= 0; i--)
        {
            if (Nodes[i].Path is [.., var last])
                return last.Center;
        }
        return _startPos;
    }

    /// <summary>Returns false at the end of the route.</summary>
    private bool GoNextPath()
    {
        if (CurPathIdx < Nodes[CurNodeIdx].Path.Count - 1)
        {
            CurPathIdx++;
            PathUpdateCallback.Raise();
            return true;
        }

        var completedNode = CurNodeIdx;
        CurPathIdx = 0;
        CurNodeIdx++;
        GetCheckPoint(completedNode)?.CampId = Entity.CampId;
        ReachCheckPointCallback.Raise(completedNode);
        return CurNodeIdx < Nodes.Length;
    }

    private void GoPreviousPath()
    {
        CurPathIdx--;
        PathUpdateCallback.Raise();
    }

    /// <summary>The length of all segments before <paramref name="node"/>, plus that of the first cells in it.</summary>
    private long LengthUntil(int node, int cells, out Vector2d end)
    {
        var length = 0L;
        end = _startPos;
        for (var i = 0; i <= node && i < Nodes.Length; i++)
        {
            var path = Nodes[i].Path;
            var count = i < node ? path.Count : Math.Min(cells, path.Count);
            for (var j = 0; j < count; j++)
            {
                var next = path[j].Center;
                length += end.Distance(next);
                end = next;
            }
        }
        return length;
    }
}

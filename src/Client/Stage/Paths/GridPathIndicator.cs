namespace Skirmish.Client;

/// <summary>Shows a path on the map as a row of marks that move toward its end.</summary>
public sealed class GridPathIndicator : PrefabInstance<GridPathIndicator>
{
    public SceneNode EndNode;

    /// <summary>The template of the marks.</summary>
    public string PathNodeRes = "";

    public float NodeDist = 1;

    /// <summary>Units per second.</summary>
    public float NodeSpeed = 1;

    /// <summary>Moves all marks along the path by this distance.</summary>
    public float StartOffset;

    /// <summary>How much each mark is moved toward the midpoint of its neighbours, to round off corners.</summary>
    public float SmoothWeight = 1;

    private readonly List<Vector2> _pathNodes = [];
    private readonly List<GridPathIndicatorItem> _pathObjList = [];
    private int _visableNodeCount;
    private float _moveOffset;

    public uint CampId { get; set; }

    /// <param name="cells">The corners of the path. The last one is replaced with <paramref name="end"/>.</param>
    public void Refresh(Vector2d start, Vector2d end, List<ShortVec2> cells)
    {
        SceneNode.Position = SceneUtility.LogicToScenePos(start);
        EndNode.Position = SceneUtility.LogicToScenePos(end);
        _pathNodes.Clear();
        _pathNodes.Add(SceneNode.Position.Flat);
        foreach (var cell in cells)
            _pathNodes.Add(CenterOf(cell));
        if (_pathNodes.Count > 1)
            _pathNodes[^1] = EndNode.Position.Flat;
        else
            _pathNodes.Add(EndNode.Position.Flat);
    }

    public void Refresh(GridPath? path)
    {
        _pathNodes.Clear();
        for (var node = path; node != null; node = node.Next)
            _pathNodes.Add(CenterOf(node.Pos));
        if (_pathNodes.Count == 0)
            return;
        SceneNode.Position = new(_pathNodes[0], 0);
        EndNode.Position = new(_pathNodes[^1], 0);
    }

    /// <summary>Changes the start of the path without moving the marks.</summary>
    public void RefreshStart(Vector2d pos)
    {
        if (_pathNodes.Count == 0)
            return;

        var start = pos.ToVector2();
        if (_pathNodes.Count > 1)
            _moveOffset += Vector2.Distance(_pathNodes[1], start) - Vector2.Distance(_pathNodes[1], _pathNodes[0]);
        _pathNodes[0] = start;
    }

    public void RefreshEnd(Vector2d pos)
    {
        if (_pathNodes.Count > 0)
            _pathNodes[^1] = pos.ToVector2();
    }

    protected override void OnLateUpdate()
    {
        _visableNodeCount = 0;
        if (_pathNodes.Count > 1)
            PlaceNodes(NodeDist > 0 ? NodeDist : 1);
        for (var i = _pathObjList.Count - 1; i >= _visableNodeCount; i--)
        {
            _pathObjList[i].Destroy(usePool: true);
            _pathObjList.RemoveAt(i);
        }
    }

    private static Vector2 CenterOf(ShortVec2 cell) => new(cell.x + 0.5f, cell.y + 0.5f);

    /// <summary>
    /// Places the marks at regular distances. Each points from the previous position to the next one, so the first position has no mark.
    /// </summary>
    private void PlaceNodes(float dist)
    {
        var phase = (StartOffset + _moveOffset + Clock.RealTime * NodeSpeed) % dist;
        var position = (float)(phase < 0 ? phase : phase - dist);
        var (beforeLast, last, count) = (_pathNodes[0], _pathNodes[0], 0);
        for (var i = 1; i < _pathNodes.Count; i++)
        {
            var (from, to) = (_pathNodes[i - 1], _pathNodes[i]);
            var length = Vector2.Distance(from, to);
            for (; position < length; position += dist)
            {
                var pos = position <= 0 ? from : Vector2.Lerp(from, to, position / length);
                if (++count >= 3)
                    PlaceNode(beforeLast, last, pos);
                (beforeLast, last) = (last, pos);
            }
            position -= length;
        }
        if (count >= 2)
            PlaceNode(beforeLast, last, _pathNodes[^1]);
    }

    private void PlaceNode(Vector2 previous, Vector2 current, Vector2 next)
    {
        var node = GetNode().SceneNode;
        var direction = next - previous;
        node.Position = SceneUtility.LogicToScenePos(Vector2.Lerp(current, (previous + next) / 2, SmoothWeight));
        node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(direction.Y, direction.X));
    }

    private GridPathIndicatorItem GetNode()
    {
        if (_visableNodeCount == _pathObjList.Count)
            _pathObjList.Add(GridPathIndicatorItem.Create(PathNodeRes, SceneNode, usePool: true)!);
        var node = _pathObjList[_visableNodeCount++];
        if (node.Colorizer)
            node.Colorizer.CampId = CampId;
        return node;
    }
}

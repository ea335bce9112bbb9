/*
 * Walks its entity from node to node of a grid path, as set by the DynPathMoveMeta given at
 * creation. OnInitialize looks up the path and a starting index, and UpdateFrame advances the
 * index when a node is reached. Without a path the component stays idle.
 */
namespace Skirmish.Battle;

/// <summary>Moves its entity along a path of the map.</summary>
[DynMeta(typeof(DynPathMoveMeta))]
public sealed class ComPathMove : ComMovable
{
    private DynPathMoveMeta? _meta;
    private GridPathInfo? _path;
    /// <summary>
    /// The node being approached. On a path without Loop it ends at NodeList.Count, which makes
    /// IsMoving false.
    /// </summary>
    private int _curIdx;
    private Vector2d _dir;

    public override bool IsMoving => _path != null && _curIdx < _path.NodeList.Count && CanMove;

    /// <summary>The entity's direction at its creation. It does not follow the path.</summary>
    public override Vector2d Velocity => _dir;

    public override void UpdateFrame()
    {
        if (!IsMoving)
            return;

        // Offset shifts the whole path: a node at (10, 0) with offset (0, 2) is approached at (10,
        // 2). OnInitialize subtracts it again to compare the entity's position with the unshifted
        // nodes.
        var node = _path!.NodeList[_curIdx].Center + _meta!.Offset;
        if (!Entity.Transform2D.MoveTowards(node, PerFrame(_meta.Speed)))
            return;

        _curIdx++;
        // With four nodes, the index goes from 3 to 4 and then back to 0.
        if (_path.Loop && _curIdx == _path.NodeList.Count)
            _curIdx = 0;
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        _dir = Vector2d.CreateRotation(createInfo.Angle);
        _meta = createInfo.GetMeta<DynPathMoveMeta>();
        _path = _meta == null ? null : Entity.GameContext.Map.GetGridPath(_meta.PathId);
        // A path exists only if _meta does, so _meta is not null when the argument is evaluated.
        _curIdx = _path?.GetProperIndex(Entity.Transform2D.Pos - _meta!.Offset) ?? 0;
    }

    protected override void OnUninitialize()
    {
        _path = null;
        _meta = null;
        base.OnUninitialize();
    }
}

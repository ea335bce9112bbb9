namespace Skirmish.Battle;

/// <summary>
/// Corrects the position of a character gradually to the one that its player saw when they gave the command. It moves at most 20% faster
/// than the character walks, and around walls.
/// </summary>
public sealed class ComMoveInterpolation : ComBase, IFrameUpdator
{
    // Corrections shorter than 0.00001 units are ignored (squared).
    private const long MinSqrCorrection = 100;

    private readonly Action<Vector2d, Vector2d, TransformType, object?> _onPosChange;

    /// <summary>The remaining correction.</summary>
    private Vector2d _interpolation;

    /// <summary>The entity's own movement in this frame.</summary>
    private Vector2d _frameMove;
    private int _lastWarpFrame;

    public ComMoveInterpolation() => _onPosChange = OnPosChange;

    public bool IsInterpolation => _interpolation.NotZero() && Entity.Abnormity.CheckSelfCanMove();
    public Vector2d InterpolationDir => _interpolation.Normalized;

    private long Speed => Entity.Attr.GetAttrValue(AttrType.MoveSpeed);

    /// <summary>
    /// Sets the frame and position at which the command was given, and its direction. Ignored if the entity was teleported since then.
    /// </summary>
    public void SetInterpolation(int fromFrame, Vector2d pos, Vector2d dir)
    {
        if (_lastWarpFrame >= fromFrame)
            return;

        if (dir.NotZero())
            pos += dir.FixMul(GetWalkedDistance(fromFrame, pos, dir));

        _interpolation = pos - Entity.Transform2D.Pos;
        if (_interpolation.FastMagnitude() < MinSqrCorrection)
            _interpolation = Vector2d.Zero;
    }

    public void UpdateFrame()
    {
        if (IsInterpolation)
            Correct();

        _frameMove = Vector2d.Zero;
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        _interpolation = _frameMove = Vector2d.Zero;
        _lastWarpFrame = 0;
        Entity.Transform2D.PosChangeDelg += _onPosChange;
    }

    protected override void OnUninitialize() => Entity.Transform2D.PosChangeDelg -= _onPosChange;
    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.MoveInterpolation);

    private void OnPosChange(Vector2d pos, Vector2d deltaPos, TransformType type, object? causer)
    {
        switch (type)
        {
            case TransformType.Warp:
            case TransformType.Lock:
                _interpolation = Vector2d.Zero;
                _lastWarpFrame = FrameSynchr.CurrentFrame;
                break;
            case TransformType.Move:
            case TransformType.Itpl:
                _frameMove += deltaPos;
                break;
        }
    }

    /// <summary>The distance that the character has walked on the player's screen since the command, up to the next wall.</summary>
    private long GetWalkedDistance(int fromFrame, Vector2d pos, Vector2d dir)
    {
        var walked = Speed * FrameSynchr.MsSince(fromFrame) / 1000;
        var radius = Entity.Physics2D?.Radius ?? 0;
        var blocked = Entity.GameContext.CollisionMgr.RayCast(
            pos, pos + dir.FixMul(radius + walked), false, (int)Entity.CampId, CampCheckType.All, (uint)PhysicsLayer.Block,
            null, out _, out var wall);
        return blocked ? Math.Max(0, wall - radius) : walked;
    }

    private void Correct()
    {
        var maxStep = Speed * FrameSynchr.MsPerFrame / 1000 * 6 / 5;
        var length = _interpolation.Magnitude();

        // A long correction replaces the entity's own movement of this frame instead of adding to it.
        var delta = length <= maxStep ? _interpolation : CorrectionDir(length).FixMul(maxStep) - _frameMove;
        _interpolation -= delta;
        Entity.Transform2D.ChangePosition(delta, TransformType.Itpl, null);
    }

    private Vector2d CorrectionDir(long length)
    {
        var detour = length > FixedMath.Half ? FindDetour() : Vector2d.Zero;
        return detour.IsZero() ? InterpolationDir : detour;
    }

    /// <summary>Returns the direction of the path's first corner if the direct line is blocked, and zero otherwise.</summary>
    private Vector2d FindDetour()
    {
        var from = Entity.Transform2D.Pos;
        var to = from + _interpolation;
        var fromCell = FixedMathUtility.ToShortVec2(from);
        var toCell = FixedMathUtility.ToShortVec2(to);
        if (fromCell == toCell || !IsBlocked(from, to))
            return Vector2d.Zero;

        var path = Entity.GameContext.Map.Gpf.FindPath(fromCell, toCell, null);
        return path.Count == 0 ? Vector2d.Zero : FixedMathUtility.ToVector2D(path[0] - fromCell).Normalized;
    }

    private bool IsBlocked(Vector2d from, Vector2d to) => Entity.GameContext.CollisionMgr.RayCast(
        from, to, false, (int)Entity.CampId, CampCheckType.All, (uint)(PhysicsLayer.Block | PhysicsLayer.Hole));
}

namespace Skirmish.Battle;

/// <summary>Keeps its entity at a fixed offset from another one, the leader.</summary>
public abstract class ComFollower<TMeta> : ComBase<TMeta>
    where TMeta : ResFollower, new()
{
    private readonly Action<Vector2d, Vector2d, TransformType, object?> _onMove;
    private readonly Action<long> _onHeightChange;
    private readonly Action<Entity> _onDestroy;
    private PoolObjectHandle<Entity> _leader;

    protected ComFollower()
    {
        _onMove = OnLeaderMove;
        _onHeightChange = OnLeaderHeightChange;
        _onDestroy = OnLeaderDestroy;
    }

    protected Entity? Leader => _leader.Value;

    protected override void OnInitialize(EntityCreateInfo createInfo) => _leader = default;

    /// <summary>
    /// Moves the entity to the leader, and makes it follow from now on. With <c>Rotate</c>, the entity turns like the leader once; after
    /// that, only its offset rotates with the leader.
    /// </summary>
    protected void Follow(Entity leader)
    {
        _leader = leader;
        var (transform, leaderTransform) = (Entity.Transform2D, leader.Transform2D);
        transform.SetPosition(GetPosition(leaderTransform, leaderTransform.Pos), TransformType.Warp, null);
        OnLeaderHeightChange(leaderTransform.HeightPos);
        leaderTransform.PosChangeDelg += _onMove;
        leaderTransform.HeightPosChangeDelg += _onHeightChange;
        leader.DestroyCallback += _onDestroy;
        if (Meta.Rotate)
            transform.SetAngle(Meta.AngleOffset + leaderTransform.Angle, null);
    }

    protected void Unfollow()
    {
        if (Leader is { } leader)
        {
            leader.DestroyCallback -= _onDestroy;
            leader.Transform2D.HeightPosChangeDelg -= _onHeightChange;
            leader.Transform2D.PosChangeDelg -= _onMove;
        }

        _leader = default;
    }

    /// <summary>The movement type to use when the leader has moved with type <paramref name="leaderType"/>.</summary>
    protected abstract TransformType GetMoveType(TransformType leaderType);

    protected abstract void OnLeaderDestroy(Entity leader);

    private void OnLeaderMove(Vector2d pos, Vector2d deltaPos, TransformType type, object? causer) =>
        Entity.Transform2D.SetPosition(GetPosition(Leader!.Transform2D, pos), GetMoveType(type), causer);

    private void OnLeaderHeightChange(long height) =>
        Entity.Transform2D.HeightPos = height + FixedMath.FixMul(Leader!.Transform2D.Height, Meta.Anchor);

    private Vector2d GetPosition(ComTransform2D leader, Vector2d pos) =>
        pos + (Meta.Rotate ? Meta.PosOffset.Rotated(leader.Angle) : Meta.PosOffset);
}

public class ResFollower
{
    public Vector2d PosOffset;

    /// <summary>The offset rotates with the leader, and the entity starts with the leader's rotation.</summary>
    public bool Rotate;
    [FixedRad] public long AngleOffset;

    /// <summary>The height at which the entity is attached: 1.0 is the top of the leader.</summary>
    public long Anchor;
}

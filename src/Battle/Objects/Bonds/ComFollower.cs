namespace Skirmish.Battle;

/// <summary>Keeps its entity at a place beside another one, wherever that goes.</summary>
public abstract class ComFollower<TMeta> : ComBase<TMeta>
    where TMeta : ResFollower, new()
{
    private readonly Action<Vector2d, Vector2d, TransformType, object?> _onMove;
    private readonly Action<long> _onRise;
    private readonly Action<Entity> _onDestroy;
    private PoolObjectHandle<Entity> _leader;

    protected ComFollower()
    {
        _onMove = OnLeaderMove;
        _onRise = OnLeaderRise;
        _onDestroy = OnLeaderDestroy;
    }

    protected Entity? Leader => _leader.Value;

    protected override void OnInitialize(EntityCreateInfo createInfo) => _leader = default;

    /// <summary>Goes to the leader. Its direction is taken over once: later turns only move the place.</summary>
    protected void Follow(Entity leader)
    {
        _leader = leader;
        var (own, its) = (Entity.Transform2D, leader.Transform2D);
        own.SetPosition(GetPlace(its, its.Pos), TransformType.Warp, null);
        OnLeaderRise(its.HeightPos);
        its.PosChangeDelg += _onMove;
        its.HeightPosChangeDelg += _onRise;
        leader.DestroyCallback += _onDestroy;
        if (Meta.Rotate)
            own.SetAngle(Meta.AngleOffset + its.Angle, null);
    }

    protected void Unfollow()
    {
        if (Leader is { } leader)
        {
            leader.DestroyCallback -= _onDestroy;
            leader.Transform2D.HeightPosChangeDelg -= _onRise;
            leader.Transform2D.PosChangeDelg -= _onMove;
        }

        _leader = default;
    }

    /// <summary>The kind of the step that follows one of the leader.</summary>
    protected abstract TransformType GetMoveType(TransformType its);

    protected abstract void OnLeaderDestroy(Entity leader);

    private void OnLeaderMove(Vector2d pos, Vector2d deltaPos, TransformType type, object? causer) =>
        Entity.Transform2D.SetPosition(GetPlace(Leader!.Transform2D, pos), GetMoveType(type), causer);

    private void OnLeaderRise(long height) =>
        Entity.Transform2D.HeightPos = height + FixedMath.FixMul(Leader!.Transform2D.Height, Meta.Anchor);

    private Vector2d GetPlace(ComTransform2D leader, Vector2d pos) =>
        pos + (Meta.Rotate ? Meta.PosOffset.Rotated(leader.Angle) : Meta.PosOffset);
}

public class ResFollower
{
    public Vector2d PosOffset;

    /// <summary>The offset turns with the leader, and the entity begins in its direction.</summary>
    public bool Rotate;
    [FixedRad] public long AngleOffset;

    /// <summary>How high on the leader: 1.0 is its whole height.</summary>
    public long Anchor;
}

namespace Skirmish.Battle;

/// <summary>The target of a movement: an entity or a fixed point.</summary>
public sealed class PosTarget
{
    private PoolObjectHandle<Entity> _targetEnt;
    private Vector2d _targetPos;

    public PosTargetType Type { get; private set; }

    public bool Valid => Type switch
    {
        PosTargetType.FixedPos => true,
        PosTargetType.Entity => _targetEnt.HasValue,
        _ => false,
    };

    public Vector2d CurrentPos => Type switch
    {
        PosTargetType.FixedPos => _targetPos,
        PosTargetType.Entity when _targetEnt.Value is { } ent => ent.Transform2D.Pos,
        _ => Vector2d.Zero,
    };

    public void Set(Entity? ent)
    {
        Type = PosTargetType.Entity;
        _targetEnt = new PoolObjectHandle<Entity>(ent);
    }

    public void Set(Vector2d pos)
    {
        Type = PosTargetType.FixedPos;
        _targetEnt = default;
        _targetPos = pos;
    }

    public void Reset()
    {
        Type = PosTargetType.None;
        _targetEnt = default;
        _targetPos = Vector2d.Zero;
    }

    public bool CheckEqual(Entity ent) => Type == PosTargetType.Entity && _targetEnt.Value == ent;
    public bool CheckEqual(Vector2d pos) => Type == PosTargetType.FixedPos && _targetPos == pos;

    /// <summary>Returns true if the new target is so far from the old one that a new path is needed.</summary>
    public bool CheckNeedRepath(Entity target, Vector2d startPos) =>
        !CheckEqual(target) && CheckNeedRepath(target.Transform2D.Pos, startPos);

    // Compares squared distances: true if the target has moved by more than a tenth of the distance to it.
    public bool CheckNeedRepath(Vector2d targetPos, Vector2d startPos) =>
        targetPos.FastDistance(startPos) < 100 * CurrentPos.FastDistance(targetPos);
}

public enum PosTargetType
{
    None = 0,
    Entity = 1,
    FixedPos = 2,
}

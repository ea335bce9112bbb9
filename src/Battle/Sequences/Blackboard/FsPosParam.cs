namespace Skirmish.Battle;

/// <summary>A position: constant, from the blackboard, or of an entity.</summary>
public class FsPosParam
{
    public PosParamType Type;
    public FsParamIndex Index1;
    public Vector2d Pos;

    public Vector2d GetPos(FsParam p, int idx = 0) => Type switch
    {
        PosParamType.FixedPos => Pos,
        PosParamType.SelectedEntityPos => Pos + (GetEntity(p, idx)?.Transform2D.Pos ?? Vector2d.Zero),
        PosParamType.SelectedVector => Pos + Index1.GetVector(p, idx),
        _ => Vector2d.Zero,
    };

    /// <summary>Returns false if there is no position, or if the entity is missing.</summary>
    public bool TryGetPos(FsParam p, int idx, out Vector2d pos)
    {
        var found = Type is PosParamType.FixedPos or PosParamType.SelectedVector || GetEntity(p, idx) != null;
        pos = found ? GetPos(p, idx) : Vector2d.Zero;
        return found;
    }

    /// <summary>Returns the entity whose position is used. Null for the other types.</summary>
    public Entity? GetEntity(FsParam p, int idx = 0) => Type == PosParamType.SelectedEntityPos ? Index1.GetEntity(p, idx) : null;

    /// <summary>Returns the constant offset that is added to the position from the blackboard.</summary>
    public Vector2d GetOffset(FsParam p, int idx = 0) =>
        Type is PosParamType.SelectedEntityPos or PosParamType.SelectedVector ? Pos : Vector2d.Zero;
}

public enum PosParamType
{
    None,
    FixedPos,
    SelectedEntityPos,
    SelectedVector,
}

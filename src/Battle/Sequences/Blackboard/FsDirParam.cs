namespace Skirmish.Battle;

/// <summary>A direction: constant, from the blackboard, of an entity, or from one entity to another.</summary>
public class FsDirParam
{
    public DirParamType Type;
    public FsParamIndex Index1;
    public FsParamIndex Index2 = FsParamIndex.Param1;
    /// <summary>The direction for <see cref="DirParamType.FixedDir"/>. Otherwise an additional rotation.</summary>
    [FixedRad] public long Angle;

    /// <summary>Returns a vector of length 1, or zero if the blackboard has a zero vector.</summary>
    public Vector2d GetDir(FsParam p, int idx = 0) => Type switch
    {
        DirParamType.FixedDir => Vector2d.CreateRotation(Angle),
        DirParamType.SelectedVector => Rotate(Index1.GetVector(p, idx).Normalized),
        DirParamType.SelectedEntityDir => Rotate(Index1.GetEntity(p, idx)?.Transform2D.Direction ?? Vector2d.Right),
        DirParamType.Select1Select2Offset => Rotate(TryGetOffset(p, idx, out var offset) ? offset.Normalized : Vector2d.Right),
        _ => Vector2d.Right,
    };

    public long GetAngle(FsParam p, int idx = 0) => Type switch
    {
        DirParamType.FixedDir => Angle,
        DirParamType.SelectedVector => Angle + Index1.GetVector(p, idx).ToAngle(),
        DirParamType.SelectedEntityDir => Angle + (Index1.GetEntity(p, idx)?.Transform2D.Angle ?? 0),
        DirParamType.Select1Select2Offset => Angle + (TryGetOffset(p, idx, out var offset) ? offset.ToAngle() : 0),
        _ => 0,
    };

    // The index is only added to the second slot: all offsets start at the same entity.
    private bool TryGetOffset(FsParam p, int idx, out Vector2d offset) => p.TryGetOffset((int)Index1, (int)Index2 + idx, out offset);

    private Vector2d Rotate(Vector2d dir) => Angle == 0 ? dir : dir.Rotated(Angle);
}

public enum DirParamType
{
    None,
    FixedDir,
    SelectedVector,
    SelectedEntityDir,
    Select1Select2Offset,
}

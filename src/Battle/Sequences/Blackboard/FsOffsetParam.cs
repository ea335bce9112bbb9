namespace Skirmish.Battle;

/// <summary>An offset: constant, from the blackboard, along the direction of an entity, or between two entities.</summary>
public class FsOffsetParam
{
    public OffsetParamType Type = OffsetParamType.FixedOffset;
    public FsParamIndex Index1;
    public FsParamIndex Index2 = FsParamIndex.Param1;
    public long Mul = 1_000_000;

    /// <summary>Also the default if the source is missing.</summary>
    public Vector2d Offset;

    public Vector2d GetOffset(FsParam p, int idx = 0)
    {
        var slot = (int)Index1 + idx;
        return Type switch
        {
            OffsetParamType.SelectedVector when p.TryGetVector(slot, out var vec) => vec.FixMul(Mul),
            OffsetParamType.SelectedEntityDir when p.GetEntity(slot) is { } entity => entity.Transform2D.Direction.FixMul(Mul),
            OffsetParamType.Select1Select2Offset when TryGetOffset(p, idx, out var offset) => offset.FixMul(Mul),
            OffsetParamType.Select1Select2OffsetDir when TryGetOffset(p, idx, out var offset) => offset.Normalized.FixMul(Mul),
            OffsetParamType.XOffsetParam => new Vector2d(FixedMath.FixMul(p.GetLong((int)Index1, Offset.x), Mul), 0),
            OffsetParamType.YOffsetParam => new Vector2d(0, FixedMath.FixMul(p.GetLong((int)Index1, Offset.y), Mul)),
            OffsetParamType.None => Vector2d.Zero,
            _ => Offset,
        };
    }

    // The index is only added to the second slot: all offsets start at the same entity.
    private bool TryGetOffset(FsParam p, int idx, out Vector2d offset) => p.TryGetOffset((int)Index1, (int)Index2 + idx, out offset);
}

public enum OffsetParamType
{
    None,
    FixedOffset,
    SelectedVector,
    SelectedEntityDir,
    Select1Select2Offset,
    Select1Select2OffsetDir,
    XOffsetParam,
    YOffsetParam,
}

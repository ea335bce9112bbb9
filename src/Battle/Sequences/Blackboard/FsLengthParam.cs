namespace Skirmish.Battle;

/// <summary>A length or another fixed-point number: constant, from the blackboard, or measured from an entity.</summary>
public class FsLengthParam
{
    public LengthParamType Type = LengthParamType.FixedDistance;
    public FsParamIndex Index1;
    public long Scale = 1_000_000;

    /// <summary>Also the default if the source is missing.</summary>
    public long Len;

    public long GetLength(FsParam p, int idx = 0)
    {
        var slot = (int)Index1 + idx;
        return Type switch
        {
            LengthParamType.SelectedLong when p.TryGetLong(slot, out var val) => FixedMath.FixMul(val, Scale),
            LengthParamType.SelectedIntToFixedNumber when p.TryGetLong(slot, out var count) => count * Scale,
            LengthParamType.SelectedVecLength when p.TryGetVector(slot, out var vec) => FixedMath.FixMul(vec.Magnitude(), Scale),
            LengthParamType.SelectedEntScale when GetTransform(p, slot) is { } trans => FixedMath.FixMul(trans.Scale, Scale),
            LengthParamType.SelectedEntHeight when GetTransform(p, slot) is { } trans => FixedMath.FixMul(trans.Height, Scale),
            LengthParamType.SelectedEntHeightPos when GetTransform(p, slot) is { } trans => FixedMath.FixMul(trans.HeightPos, Scale),
            LengthParamType.None => 0,
            _ => Len,
        };
    }

    private static ComTransform2D? GetTransform(FsParam p, int slot) => p.GetEntity(slot)?.Transform2D;
}

public enum LengthParamType
{
    None,
    FixedDistance,
    SelectedLong,
    SelectedVecLength,
    SelectedEntScale,
    SelectedEntHeight,
    SelectedEntHeightPos,
    SelectedIntToFixedNumber,
}

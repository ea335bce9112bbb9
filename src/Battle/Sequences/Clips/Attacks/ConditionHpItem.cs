namespace Skirmish.Battle;

/// <summary>An amount of damage or healing, for targets that match the filter.</summary>
public class ConditionHpItem
{
    public TargetFilterRes[] Filter = [];
    public uint GroupId;

    /// <summary>Hit points, or the factor of the attribute if there is an attribute source.</summary>
    public FsLengthParam Value = new();
    public FsParamIndex AttrSource = FsParamIndex.Invalid;
    public AttrType AttrType;

    /// <param name="first">The slot of the first target.</param>
    /// <param name="i">The index of the current target.</param>
    public long GetAmount(FsParam p, FsParamIndex first, int i)
    {
        var value = Value.GetLength(p);
        if (AttrSource == FsParamIndex.Invalid)
            return value;

        var scaler = AttrSource.GetEntity(p, AttrSource == first ? i : 0);
        return scaler == null ? 0 : FixedMath.FixMul(value, scaler.Attr.GetAttrValue(AttrType));
    }
}

namespace Skirmish.Battle;

/// <summary>One amount of several, for targets that fit its filter.</summary>
public class ConditionHpItem
{
    public TargetFilterRes[] Filter = [];
    public uint GroupId;

    /// <summary>Hit points or, with an attribute source, the factor of its attribute.</summary>
    public FsLengthParam Value = new();
    public FsParamIndex AttrSource = FsParamIndex.Invalid;
    public AttrType AttrType;

    /// <param name="first">The slot of the first target.</param>
    /// <param name="i">The number of this one.</param>
    public long GetAmount(FsParam p, FsParamIndex first, int i)
    {
        var value = Value.GetLength(p);
        if (AttrSource == FsParamIndex.Invalid)
            return value;

        var scaler = AttrSource.GetEntity(p, AttrSource == first ? i : 0);
        return scaler == null ? 0 : FixedMath.FixMul(value, scaler.Attr.GetAttrValue(AttrType));
    }
}

namespace Skirmish.Battle;

/// <summary>A length or another fixed-point value: fixed, from the blackboard, or measured on an entity.</summary>
public partial class FsLengthParam
{
    public LengthParamType Type = LengthParamType.FixedDistance;
    public FsParamIndex Index1;
    public long Scale = 1_000_000;
    public long Len;

    public long GetLength(FsParam p, int idx = 0) => throw new NotSupportedException("FsLengthParam.GetLength");
}

namespace Skirmish.Battle;

/// <summary>An angle: fixed, or from the blackboard.</summary>
public partial class FsRadParam
{
    public RadParamType Type = RadParamType.FixedRad;
    public FsParamIndex Index1;
    [FixedRad] public long Rad;

    public long GetRad(FsParam p, int idx = 0) => throw new NotSupportedException("FsRadParam.GetRad");
}

namespace Skirmish.Battle;

/// <summary>A whole number: fixed, or read from the blackboard.</summary>
public partial class FsIntParam
{
    public IntParamType Type = IntParamType.FixedInt;
    public FsParamIndex Index1;
    public int Int;

    public int GetInt(FsParam p, int idx = 0) => throw new NotSupportedException("FsIntParam.GetInt");
}

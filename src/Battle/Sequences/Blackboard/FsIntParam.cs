namespace Skirmish.Battle;

/// <summary>An integer: constant, or from the blackboard.</summary>
public class FsIntParam
{
    public IntParamType Type = IntParamType.FixedInt;
    public FsParamIndex Index1;
    public int Int;

    public int GetInt(FsParam p, int idx = 0) => Type switch
    {
        IntParamType.FixedInt => Int,
        IntParamType.SelectedInt => (int)p.GetLong((int)Index1 + idx, Int),
        _ => 0,
    };
}

public enum IntParamType
{
    None,
    FixedInt,
    SelectedInt,
}

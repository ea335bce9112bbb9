namespace Skirmish.Battle;

/// <summary>What a number of an action follows: nothing, its task's progress, or the share of it that is done.</summary>
public enum TaValueType { Fixed, Progress, ProgressRatio }

public class TaLongValue
{
    public TaValueType Type;
    public long Val;

    /// <summary>Added for each point of progress, or for all of them.</summary>
    public long Mul = FixedMath.One;
}

public class TaIntValue
{
    public TaValueType Type;
    public int Val;
    public int Mul = 1;
}

namespace Skirmish.Battle;

/// <summary>Determines whether a value is constant, or depends on the progress of the task.</summary>
public enum TaValueType { Fixed, Progress, ProgressRatio }

public class TaLongValue
{
    public TaValueType Type;
    public long Val;

    /// <summary>Multiplied by the progress, or by the fraction of the task that is done, and then added.</summary>
    public long Mul = FixedMath.One;
}

public class TaIntValue
{
    public TaValueType Type;
    public int Val;
    public int Mul = 1;
}

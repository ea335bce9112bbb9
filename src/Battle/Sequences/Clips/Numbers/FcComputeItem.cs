/*
 * Reads two numbers, applies an operator and writes the result to a slot, where a later step can
 * read it. The operators are shared with FcIntComputeItem, except that multiplication and division
 * are replaced here by fixed-point versions.
 */
namespace Skirmish.Battle;

/// <summary>A step of a calculation with fixed-point numbers.</summary>
public class FcComputeItem : IComputeItem
{
    public ComputeOperator Opt;
    public FsLengthParam Arg1 = new();
    public FsLengthParam Arg2 = new();
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;

    public void Exec(FsParam p)
    {
        // Without a target slot the step does nothing, and its arguments are not read.
        if (StoreIndex != FsParamIndex.Invalid)
            p.SetLong((int)StoreIndex, Compute(Arg1.GetLength(p), Arg2.GetLength(p)));
    }

    /// <summary>
    /// A plain product would contain the scale twice, and a plain quotient would lose it. Sums,
    /// differences, Max and Min keep the scale, so the integer version suits them.
    /// </summary>
    private long Compute(long a, long b) => Opt switch
    {
        ComputeOperator.Multiply => FixedMath.FixMul(a, b),
        ComputeOperator.Divide => FixedMath.FixDiv(a, b),
        _ => Opt.Compute(a, b),
    };
}

public enum ComputeOperator
{
    Plus,
    Minus,
    Multiply,
    Divide,
    Max,
    Min,

    /// <summary>Multiplies without fixed-point scaling, for example a count by a length.</summary>
    MultiplyInt,
    DivideInt,
    Abs,
    Store,
}

/// <summary>
/// Abs and Store ignore the second number.
/// </summary>
public static class ComputeOperatorExtensions
{
    /// <summary>Calculates with integers.</summary>
    public static long Compute(this ComputeOperator opt, long a, long b) => opt switch
    {
        ComputeOperator.Plus => a + b,
        ComputeOperator.Minus => a - b,
        ComputeOperator.Multiply or ComputeOperator.MultiplyInt => a * b,
        ComputeOperator.Divide or ComputeOperator.DivideInt => FixedMath.Quotient(a, b),
        ComputeOperator.Max => Math.Max(a, b),
        ComputeOperator.Min => Math.Min(a, b),
        ComputeOperator.Abs => FixedMath.Abs(a),
        ComputeOperator.Store => a,
        _ => 0,
    };
}

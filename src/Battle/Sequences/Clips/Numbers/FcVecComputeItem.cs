/*
 * Combines a vector with a second vector or a number, depending on the operator, and stores the
 * resulting vector.
 */
namespace Skirmish.Battle;

/// <summary>A step of a calculation with vectors.</summary>
public class FcVecComputeItem : IComputeItem
{
    public VecComputeOperator Opt;
    public FsVecParam Vec1 = new();
    public FsVecParam Vec2 = new();
    /// <summary>
    /// The default is 1.0 in fixed-point, so Multiply keeps the vector as it is and Normalize gives
    /// it length 1.
    /// </summary>
    public FsLengthParam Long2 = new() { Len = 1_000_000 };
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;

    public void Exec(FsParam p)
    {
        // All operands are read before the write, so the result may replace one of them.
        if (StoreIndex != FsParamIndex.Invalid)
            p.SetVector((int)StoreIndex, Compute(Vec1.GetVec(p), Vec2.GetVec(p), Long2.GetLength(p)));
    }

    /// <summary>
    /// Only Plus, Minus and Lerp use b. Rotate converts degrees to radians first, so 180 becomes
    /// pi.
    /// </summary>
    private Vector2d Compute(Vector2d a, Vector2d b, long number) => Opt switch
    {
        VecComputeOperator.Plus => a + b,
        VecComputeOperator.Minus => a - b,
        VecComputeOperator.Multiply => a.FixMul(number),
        VecComputeOperator.Divide => a.FixDiv(number),
        VecComputeOperator.Normalize => a.GetNormalizeTo(number),
        VecComputeOperator.Rotate => a.Rotated(FixedMath.FixMul(number, FixedMath.Deg2Rad)),
        VecComputeOperator.Lerp => a.Lerped(b, number),
        VecComputeOperator.Store => a,
        _ => Vector2d.Zero,
    };
}

public enum VecComputeOperator
{
    Plus,
    Minus,
    Multiply,
    Divide,

    /// <summary>Scales the vector to the given length.</summary>
    Normalize,

    /// <summary>Rotates by the number in degrees.</summary>
    Rotate,
    Lerp,
    Store,
}

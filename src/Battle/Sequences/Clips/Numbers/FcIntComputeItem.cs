/*
 * Applies an integer operator to two numbers and stores the result, unless StoreIndex is Invalid.
 */
namespace Skirmish.Battle;

/// <summary>A step of a calculation with 32-bit integers.</summary>
public class FcIntComputeItem : IComputeItem
{
    public ComputeOperator Opt;
    public FsIntParam Arg1 = new();
    public FsIntParam Arg2 = new();
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;

    public void Exec(FsParam p)
    {
        // The 64-bit result is narrowed to 32 bits before it is stored.
        if (StoreIndex != FsParamIndex.Invalid)
            p.SetLong((int)StoreIndex, (int)Opt.Compute(Arg1.GetInt(p), Arg2.GetInt(p)));
    }
}

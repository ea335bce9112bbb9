/*
 * Settings for one operation on two lengths, an addition by default.
 */
namespace Skirmish.Battle;

public class FcComputeItem
{
    public ComputeOperator Opt = ComputeOperator.Plus;
    public FsLengthParam Arg1 = new();
    public FsLengthParam Arg2 = new();
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
}

/*
 * Settings for one vector operation, with both a vector and a length available as second operand.
 */
namespace Skirmish.Battle;

public class FcVecComputeItem
{
    public VecComputeOperator Opt = VecComputeOperator.Plus;
    public FsVecParam Vec1 = new();
    public FsVecParam Vec2 = new();
    public FsLengthParam Long2 = new() { Len = 1_000_000 };
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
}

/*
 * Reads Val1 and Val2 as fixed-point lengths and passes them with Op, which is equality by
 * default, to GameCommon.Check. ConditionClip then runs Success or Fail according to the result.
 */
namespace Skirmish.Battle;

/// <summary>Compares two fixed-point numbers.</summary>
[ResMeta(typeof(FcFixedNumberCompareMeta))]
public sealed class FcFixedNumberCompare : ConditionClip<FcFixedNumberCompare, FcFixedNumberCompareMeta>
{
    protected override bool IsMet() => GameCommon.Check(Meta.Op, Meta.Val1.GetLength(Param), Meta.Val2.GetLength(Param));
}

public class FcFixedNumberCompareMeta : ConditionClipMeta
{
    public FsLengthParam Val1 = new() { Type = LengthParamType.SelectedLong };
    public ComparisonOperator Op = ComparisonOperator.Equal;
    public FsLengthParam Val2 = new() { Type = LengthParamType.SelectedLong };
}

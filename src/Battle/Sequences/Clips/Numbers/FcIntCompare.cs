/*
 * Reads Val1 and Val2 as integers and passes them with Op to GameCommon.Check. ConditionClip then
 * runs Success or Fail according to the result.
 */
namespace Skirmish.Battle;

/// <summary>Compares two integers.</summary>
[ResMeta(typeof(FcIntCompareMeta))]
public sealed class FcIntCompare : ConditionClip<FcIntCompare, FcIntCompareMeta>
{
    protected override bool IsMet() => GameCommon.Check(Meta.Op, Meta.Val1.GetInt(Param), Meta.Val2.GetInt(Param));
}

public class FcIntCompareMeta : ConditionClipMeta
{
    public FsIntParam Val1 = new() { Type = IntParamType.SelectedInt };
    public ComparisonOperator Op = ComparisonOperator.Equal;
    public FsIntParam Val2 = new() { Type = IntParamType.SelectedInt };
}

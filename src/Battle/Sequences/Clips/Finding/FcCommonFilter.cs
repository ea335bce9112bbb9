/*
 * Answers a condition by reading the source and target from their slots at each call, so the
 * result follows later changes of those slots.
 */
namespace Skirmish.Battle;

/// <summary>Checks whether the target matches the filter.</summary>
[ResMeta(typeof(FcCommonFilterMeta))]
public sealed class FcCommonFilter : ConditionClip<FcCommonFilter, FcCommonFilterMeta>
{
    protected override bool IsMet() =>
        TargetFilter.Check(Meta.Filter, Context, Meta.Src.GetEntity(Param), Meta.Tgt.GetEntity(Param));
}

public class FcCommonFilterMeta : ConditionClipMeta
{
    public FsParamIndex Src;
    public FsParamIndex Tgt = FsParamIndex.Param1;
    public TargetFilterRes[] Filter = [];
}

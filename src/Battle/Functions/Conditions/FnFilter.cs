/*
 * Applies a list of filters to the target. A missing target counts as failed, so FFuncs run for
 * it.
 */
namespace Skirmish.Battle;

/// <summary>Checks if the target passes the filters.</summary>
[ResMeta(typeof(FnFilterMeta))]
public sealed class FnFilter : ConditionFunction<FnFilterMeta>
{
    protected override bool? Evaluate(FnFilterMeta meta, GameContext context, Entity? executor, Entity? target) =>
        target != null && TargetFilter.Check(meta.Res, context, executor, target);
}

public class FnFilterMeta : ConditionFunctionMeta
{
    public TargetFilterRes[] Res = [];
}

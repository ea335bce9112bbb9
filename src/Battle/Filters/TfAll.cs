/*
 * Joins nested filters with AND through the static TargetFilter.Check, which stops at the first
 * failure and passes an empty list.
 */
namespace Skirmish.Battle;

/// <summary>All filters of the list pass.</summary>
[ResMeta(typeof(TfAllMeta))]
public sealed class TfAll : TargetFilter<TfAllMeta>
{
    protected override bool Check(TfAllMeta meta, GameContext context, Entity? source, Entity? target) =>
        Check(meta.Res, context, source, target);
}

public class TfAllMeta
{
    public TargetFilterRes[] Res = [];
}

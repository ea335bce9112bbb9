/*
 * Resolves both entities and lets IsOwnedBy decide whether the parent owns the child. A missing
 * parent fails first; the child is handed over as it is, possibly null.
 */
namespace Skirmish.Battle;

/// <summary>The parent owns the child, directly or through other entities.</summary>
[ResMeta(typeof(TfOwnerMeta))]
public sealed class TfOwner : TargetFilter<TfOwnerMeta>
{
    protected override bool Check(TfOwnerMeta meta, GameContext context, Entity? source, Entity? target) =>
        GameCommon.GetEntity(meta.Parent, source, target) is { } parent
        && GameCommon.GetEntity(meta.Child, source, target).IsOwnedBy(parent);
}

public class TfOwnerMeta
{
    public EntitySelection Parent = EntitySelection.Executer;
    public EntitySelection Child = EntitySelection.Target;
}

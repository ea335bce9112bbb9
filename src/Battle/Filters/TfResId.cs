/*
 * Looks up the target's record id in a list; an empty list matches nothing, unlike the empty Ids
 * of TfSkillEntityCount.
 */
namespace Skirmish.Battle;

/// <summary>The target has one of these entity records.</summary>
[ResMeta(typeof(TfResIdMeta))]
public sealed class TfResId : TargetFilter<TfResIdMeta>
{
    protected override bool Check(TfResIdMeta meta, GameContext context, Entity? source, Entity? target) =>
        target != null && Array.IndexOf(meta.ResId, target.ResID) >= 0;
}

public class TfResIdMeta
{
    [ResId(typeof(EntityRes))] public uint[] ResId = [];
}

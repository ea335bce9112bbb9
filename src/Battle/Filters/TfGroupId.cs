/*
 * Compares the group of the target's record with the configured id; a missing target yields null,
 * which does not even equal 0.
 */
namespace Skirmish.Battle;

/// <summary>The target's record belongs to this group.</summary>
[ResMeta(typeof(TfGroupIdMeta))]
public sealed class TfGroupId : TargetFilter<TfGroupIdMeta>
{
    protected override bool Check(TfGroupIdMeta meta, GameContext context, Entity? source, Entity? target) =>
        target?.GroupId == meta.GroupId;
}

public class TfGroupIdMeta
{
    public uint GroupId;
}

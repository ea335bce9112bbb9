/*
 * Asks the entity's Abnormity for the configured type; EntityFilter has already rejected a missing
 * entity, so no null test is needed.
 */
namespace Skirmish.Battle;

/// <summary>The entity has this abnormity.</summary>
[ResMeta(typeof(TfAbnormityMeta))]
public sealed class TfAbnormity : EntityFilter<TfAbnormityMeta>
{
    protected override bool Check(TfAbnormityMeta meta, Entity entity) => entity.Abnormity.Check(meta.Type);
}

public class TfAbnormityMeta : EntityFilterMeta
{
    public EntityAbnormityType Type;
}

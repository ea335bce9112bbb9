/*
 * Compares the entity's camp with a fixed id; the default of 0 matches entities without a camp.
 */
namespace Skirmish.Battle;

/// <summary>The entity belongs to this camp.</summary>
[ResMeta(typeof(TfCampIdMeta))]
public sealed class TfCampId : EntityFilter<TfCampIdMeta>
{
    protected override bool Check(TfCampIdMeta meta, Entity entity) => entity.CampId == meta.CampId;
}

public class TfCampIdMeta : EntityFilterMeta
{
    public uint CampId;
}

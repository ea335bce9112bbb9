/*
 * Passes when the terrain mask of the entity's transform contains the Bush bit, whatever other
 * bits are set.
 */
namespace Skirmish.Battle;

/// <summary>The entity is in a bush.</summary>
[ResMeta(typeof(TfInBushMeta))]
public sealed class TfInBush : EntityFilter<TfInBushMeta>
{
    protected override bool Check(TfInBushMeta meta, Entity entity) => (entity.Transform2D.TerrainMask & PhysicsLayer.Bush) != 0;
}

public class TfInBushMeta : EntityFilterMeta;

/*
 * Queries a circle around the center entity and stops at the first hit that passes the nested
 * filters. The camp check is relative to the center, but the filters still get the original
 * source, with the hit as target.
 */
namespace Skirmish.Battle;

/// <summary>At least one entity near the given one passes the filters.</summary>
[ResMeta(typeof(TfSearchEntityMeta))]
public sealed class TfSearchEntity : TargetFilter<TfSearchEntityMeta>
{
    protected override bool Check(TfSearchEntityMeta meta, GameContext context, Entity? source, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Pos, source, target) is not { } center)
            return false;

        // Without a scale entity the factor is One, which leaves the radius unchanged; a scale of
        // twice One doubles it.
        var scale = GameCommon.GetEntity(meta.Scale, source, target)?.Transform2D.RelativeScale ?? FixedMath.One;
        var entities = center.GameContext.CollisionMgr.GetObjectsIncircleNested<Entity>(
            center.Transform2D.Pos, FixedMath.FixMul(meta.Radius, scale), (int)center.CampId, meta.Cct, (uint)meta.Mask);

        var found = false;
        // With an empty filter list, the first entity returned is enough.
        for (var i = 0; i < entities.Count && !found; i++)
            found = Check(meta.Filter, center.GameContext, source, entities[i]);

        // The list goes back to the pool on a match too, which is why the loop ends by its
        // condition and not by a return.
        entities.RecycleToObjectPool();
        return found;
    }
}

public class TfSearchEntityMeta
{
    public EntitySelection Pos = EntitySelection.Executer;
    public long Radius = 1_000_000;

    /// <summary>The entity whose scale multiplies the radius.</summary>
    public EntitySelection Scale;
    public CampCheckType Cct = CampCheckType.EnemyCamp;
    public PhysicsLayer Mask = PhysicsLayer.All;
    public TargetFilterRes[] Filter = [];
}

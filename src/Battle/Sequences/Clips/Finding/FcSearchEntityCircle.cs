/*
 * Supplies only the circle query. The base class resolves center and radius, checks each entity,
 * limits the number and stores the result.
 */
namespace Skirmish.Battle;

/// <summary>Finds entities in a circle.</summary>
[ResMeta(typeof(FcSearchEntityCircleMeta))]
public sealed class FcSearchEntityCircle : SearchEntityClip<FcSearchEntityCircle, FcSearchEntityCircleMeta>
{
    protected override List<Entity> Search(Vector2d center, long radius, Predicate<Entity> filter) =>
        Context.CollisionMgr.GetObjectsIncircle(center, radius, 0, CampCheckType.All, (uint)Meta.Mask, filter);
}

public class FcSearchEntityCircleMeta : SearchEntityClipMeta;

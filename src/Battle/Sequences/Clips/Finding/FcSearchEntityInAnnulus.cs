namespace Skirmish.Battle;

/// <summary>Finds entities in a ring.</summary>
[ResMeta(typeof(FcSearchEntityInAnnulusMeta))]
public sealed class FcSearchEntityInAnnulus : SearchEntityClip<FcSearchEntityInAnnulus, FcSearchEntityInAnnulusMeta>
{
    protected override List<Entity> Search(Vector2d center, long radius, Predicate<Entity> filter) =>
        Context.CollisionMgr.GetObjectsInAnnulus(
            center, radius, Meta.AnnulusWidth.GetLength(Param) / 2, 0, CampCheckType.All, (uint)Meta.Mask, filter);
}

/// <summary>The radius is measured to the middle of the ring.</summary>
public class FcSearchEntityInAnnulusMeta : SearchEntityClipMeta
{
    public FsLengthParam AnnulusWidth = new() { Len = 1_000_000 };
}

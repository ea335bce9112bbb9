/*
 * Supplies the sector query, while the base class collects, stores and processes the hits.
 */
namespace Skirmish.Battle;

/// <summary>Finds the entities in a sector.</summary>
[ResMeta(typeof(FcSectorCastMeta))]
public sealed class FcSectorCast : CastClip<FcSectorCast, FcSectorCastMeta>
{
    /// <summary>
    /// The query also runs without an executor and then passes camp 0.
    /// </summary>
    protected override void Cast() => Context.CollisionMgr.QuerySector(
        Meta.Pos.GetPos(Param), Meta.Radius.GetLength(Param), Meta.Dir.GetDir(Param), Meta.Angle.GetRad(Param),
        (int)(Executor?.CampId ?? 0), CampCheckType.All, (uint)Meta.Mask, CanHit, AddHit);

    /// <summary>
    /// Disabled entities are rejected first, which spares them the filter check.
    /// </summary>
    protected override bool Matches(Entity entity) => entity.Enabled && base.Matches(entity);
}

public class FcSectorCastMeta : CastClipMeta
{
    public FsRadParam Angle = new();
    public FsLengthParam Radius = new();
}

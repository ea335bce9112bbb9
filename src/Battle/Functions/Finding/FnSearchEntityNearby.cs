namespace Skirmish.Battle;

/// <summary>Runs functions on each entity in a circle, in a sector or on a line.</summary>
[ResMeta(typeof(FnSearchEntityNearbyMeta))]
public sealed class FnSearchEntityNearby : Function<FnSearchEntityNearbyMeta>
{
    protected override bool Exec(FnSearchEntityNearbyMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Selector, executor, target) is not { } center)
            return false;

        var scale = GameCommon.GetEntity(meta.Scale, executor, target)?.Transform2D.RelativeScale ?? FixedMath.One;
        var dir = GetDirection(meta, center, GameCommon.GetEntity(meta.DirEnt, executor, target));
        if (Search(meta, center, FixedMath.FixMul(meta.Dist, scale), dir) is not { } found)
            return true;

        // Check each entity just before its turn, because the functions may have changed it. An entity is found once for each collider.
        for (var i = 0; i < found.Count; i++)
        {
            if (found.IndexOf(found[i]) == i && IsMatch(meta, executor, found[i]))
                FunctionManager.ExecFunction(meta.Funcs, context, executor, found[i]);
        }

        found.RecycleToObjectPool();
        return true;
    }

    protected override void Warmup(FnSearchEntityNearbyMeta meta, uint skinId) => Warmupper.WarmupFunction(meta.Funcs, skinId);

    private static Vector2d GetDirection(FnSearchEntityNearbyMeta meta, Entity center, Entity? dirTarget)
    {
        if (meta.DirEnt == EntitySelection.None)
            return Vector2d.CreateRotation(meta.DirAngle);

        return dirTarget == null || dirTarget == center
            ? center.Transform2D.Direction
            : (dirTarget.Transform2D.Pos - center.Transform2D.Pos).Normalized;
    }

    private static List<Entity>? Search(FnSearchEntityNearbyMeta meta, Entity center, long radius, Vector2d dir)
    {
        var collisions = center.GameContext.CollisionMgr;
        var (pos, camp, mask) = (center.Transform2D.Pos, (int)center.CampId, (uint)meta.Mask);
        return meta.Shape switch
        {
            SearchShape.Circle => collisions.GetObjectsIncircle<Entity>(pos, radius, camp, CampCheckType.All, mask),
            SearchShape.Sector => collisions.GetObjectsInSector<Entity>(pos, radius, dir, meta.Angle, camp, CampCheckType.All, mask),
            SearchShape.Ray => collisions.GetObjectsInRay<Entity>(pos, pos + dir.FixMul(radius), camp, CampCheckType.All, mask),
            _ => null,
        };
    }

    private static bool IsMatch(FnSearchEntityNearbyMeta meta, Entity? executor, Entity entity) =>
        (!meta.CheckSelection || executor?.CheckSelection(entity) == true)
        && !(meta.CheckCollision && entity.Abnormity.Check(EntityAbnormityType.IgnoreCollision))
        && GameCommon.Check(meta.TargetCamp, executor, entity);
}

public class FnSearchEntityNearbyMeta
{
    public SearchShape Shape;

    /// <summary>The center of the search.</summary>
    public EntitySelection Selector = EntitySelection.Executer;
    public long Dist = 1_000_000;

    /// <summary>The entity whose scale multiplies the distance.</summary>
    public EntitySelection Scale;

    /// <summary>The entity at which the sector or line points. <c>None</c> to use <see cref="DirAngle"/>.</summary>
    public EntitySelection DirEnt;
    [FixedRad] public long DirAngle;
    [FixedRad] public long Angle = 1_570_796;
    public CampTypeMask TargetCamp = CampTypeMask.AllCamp;
    public PhysicsLayer Mask = PhysicsLayer.All;

    /// <summary>Skips entities in the state <see cref="EntityAbnormityType.IgnoreCollision"/>.</summary>
    public bool CheckCollision = true;

    /// <summary>Ignores entities that the executor cannot select.</summary>
    public bool CheckSelection;
    public FunctionRes[] Funcs = [];
}

public enum SearchShape
{
    Circle,
    Sector,
    Ray,
}

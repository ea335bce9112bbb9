namespace Skirmish.Battle;

/// <summary>Runs functions on each living unit near an entity.</summary>
[ResMeta(typeof(FnSearchUnitAroundMeta))]
public sealed class FnSearchUnitAround : Function<FnSearchUnitAroundMeta>
{
    protected override bool Exec(FnSearchUnitAroundMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Selector, executor, target) is not { } center
            || GameCommon.GetEntity(meta.Checker, executor, target) is not { } checker)
        {
            return false;
        }

        var scale = GameCommon.GetEntity(meta.Scale, executor, target)?.Transform2D.RelativeScale ?? FixedMath.One;
        var found = context.CollisionMgr.GetObjectsIncircle<Entity>(
            meta.UseBody ? center.Transform2D.BodyCenterPos : center.Transform2D.Pos, FixedMath.FixMul(meta.Radius, scale),
            (int)checker.CampId, CampCheckType.All, (uint)(meta.UseBody ? PhysicsLayer.Body : PhysicsLayer.Unit));

        // Select all units before running any function, because functions may change them.
        RemoveInvalid(found, meta, checker, GameCommon.GetEntity(meta.Ignore, executor, target));
        foreach (var unit in found)
            FunctionManager.ExecFunction(meta.Funcs, context, executor, unit);

        found.RecycleToObjectPool();
        return true;
    }

    protected override void Warmup(FnSearchUnitAroundMeta meta, uint skinId) => Warmupper.WarmupFunction(meta.Funcs, skinId);

    private static void RemoveInvalid(List<Entity> found, FnSearchUnitAroundMeta meta, Entity checker, Entity? ignored)
    {
        var count = 0;
        for (var i = 0; i < found.Count; i++)
        {
            if (found[i] != ignored && IsMatch(meta, checker, found[i]))
                found[count++] = found[i];
        }

        found.RemoveRange(count, found.Count - count);
    }

    private static bool IsMatch(FnSearchUnitAroundMeta meta, Entity checker, Entity entity) =>
        entity.Unit is { IsAlive: true } unit
        && (!meta.CheckSelection || checker.CheckSelection(entity))
        && !(meta.CheckCollision && entity.Abnormity.Check(EntityAbnormityType.IgnoreCollision))
        && GameCommon.Check(meta.TargetCamp, checker, entity)
        && GameCommon.Check(meta.TargetType, unit.UnitFlag);
}

public class FnSearchUnitAroundMeta
{
    /// <summary>The center of the search.</summary>
    public EntitySelection Selector = EntitySelection.Executer;

    /// <summary>The entity whose camp and view decide which units are valid.</summary>
    public EntitySelection Checker = EntitySelection.Executer;
    public EntitySelection Ignore;
    public long Radius;

    /// <summary>The entity whose scale multiplies the radius.</summary>
    public EntitySelection Scale;
    public CampTypeMask TargetCamp = CampTypeMask.EnemyCamp;
    public UnitTypeFlag TargetType = UnitTypeFlag.AllUnit;

    /// <summary>Searches for bodies around the center of the body instead of units around the position on the ground.</summary>
    public bool UseBody;

    /// <summary>Ignores entities without collisions.</summary>
    public bool CheckCollision = true;

    /// <summary>Ignores entities that the checker cannot select.</summary>
    public bool CheckSelection;
    public FunctionRes[] Funcs = [];
}

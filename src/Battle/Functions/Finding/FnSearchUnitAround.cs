namespace Skirmish.Battle;

/// <summary>Does something with each living unit around an entity.</summary>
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

        // All are chosen before the functions change any.
        Choose(found, meta, checker, GameCommon.GetEntity(meta.Ignore, executor, target));
        foreach (var unit in found)
            FunctionManager.ExecFunction(meta.Funcs, context, executor, unit);

        found.RecycleToObjectPool();
        return true;
    }

    protected override void Warmup(FnSearchUnitAroundMeta meta, uint skinId) => Warmupper.WarmupFunction(meta.Funcs, skinId);

    private static void Choose(List<Entity> found, FnSearchUnitAroundMeta meta, Entity checker, Entity? ignored)
    {
        var kept = 0;
        for (var i = 0; i < found.Count; i++)
        {
            if (found[i] != ignored && IsWanted(meta, checker, found[i]))
                found[kept++] = found[i];
        }

        found.RemoveRange(kept, found.Count - kept);
    }

    private static bool IsWanted(FnSearchUnitAroundMeta meta, Entity checker, Entity entity) =>
        entity.Unit is { IsAlive: true } unit
        && (!meta.CheckSelection || checker.CheckSelection(entity))
        && !(meta.CheckCollision && entity.Abnormity.Check(EntityAbnormityType.IgnoreCollision))
        && GameCommon.Check(meta.TargetCamp, checker, entity)
        && GameCommon.Check(meta.TargetType, unit.UnitFlag);
}

public class FnSearchUnitAroundMeta
{
    /// <summary>The middle of the search.</summary>
    public EntitySelection Selector = EntitySelection.Executer;

    /// <summary>Whose camp and sight decide.</summary>
    public EntitySelection Checker = EntitySelection.Executer;
    public EntitySelection Ignore;
    public long Radius;

    /// <summary>Whose size widens the search.</summary>
    public EntitySelection Scale;
    public CampTypeMask TargetCamp = CampTypeMask.EnemyCamp;
    public UnitTypeFlag TargetType = UnitTypeFlag.AllUnit;

    /// <summary>Looks for bodies around the middle of the body, not for feet on the ground.</summary>
    public bool UseBody;

    /// <summary>Leaves out whoever passes through others.</summary>
    public bool CheckCollision = true;

    /// <summary>Leaves out whom the checker cannot choose.</summary>
    public bool CheckSelection;
    public FunctionRes[] Funcs = [];
}

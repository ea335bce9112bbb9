namespace Skirmish.Battle;

/// <summary>Runs functions on the nearest entity that meets the conditions.</summary>
[ResMeta(typeof(FnFindNearestEntityMeta))]
public sealed class FnFindNearestEntity : Function<FnFindNearestEntityMeta>
{
    private readonly Func<Entity, int, int> _getPriority;

    // Parameters for the callback of the search. The search ends before any function runs, so it is never re-entered.
    private FnFindNearestEntityMeta _meta = null!;
    private Entity? _executor;
    private Entity? _ignored;

    public FnFindNearestEntity() => _getPriority = (entity, priority) => IsMatch(entity) ? priority : -1;

    protected override bool Exec(FnFindNearestEntityMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Selector, executor, target) is not { } center)
            return false;

        (_meta, _executor, _ignored) = (meta, executor, GameCommon.GetEntity(meta.Ignore, executor, target));
        var found = context.CollisionMgr.FindNearestObjectIncircle(
            center.Transform2D.Pos, meta.Dist, (int)center.CampId, CampCheckType.All, (uint)meta.Mask, _getPriority);

        return found != null && FunctionManager.ExecFunction(meta.Funcs, context, executor, found);
    }

    protected override void Warmup(FnFindNearestEntityMeta meta, uint skinId) => Warmupper.WarmupFunction(meta.Funcs, skinId);

    private bool IsMatch(Entity entity) =>
        entity != _ignored
        && (!_meta.CheckSelection || _executor?.CheckSelection(entity) == true)
        && !(_meta.CheckCollision && entity.Abnormity.Check(EntityAbnormityType.IgnoreCollision))
        && GameCommon.Check(_meta.TargetCamp, _executor, entity)
        && TargetFilter.Check(_meta.Filter, entity.GameContext, _executor, entity);
}

public class FnFindNearestEntityMeta
{
    /// <summary>The center of the search.</summary>
    public EntitySelection Selector = EntitySelection.Executer;
    public long Dist = 1_000_000;
    public CampTypeMask TargetCamp = CampTypeMask.AllCamp;
    public PhysicsLayer Mask = PhysicsLayer.All;

    /// <summary>Skips entities in the state <see cref="EntityAbnormityType.IgnoreCollision"/>.</summary>
    public bool CheckCollision = true;

    /// <summary>Ignores entities that the executor cannot select.</summary>
    public bool CheckSelection;
    public EntitySelection Ignore;
    public TargetFilterRes[] Filter = [];
    public FunctionRes[] Funcs = [];
}

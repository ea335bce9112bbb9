/*
 * Listens to the entity manager from start to stop, so entities that existed before the start are
 * not considered. The filter checks each new entity in relation to the executor, and the functions
 * then run with the executor as source and the new entity as target.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions on every matching entity that is created while the clip runs.</summary>
[ResMeta(typeof(FcMonitorNewEntityMeta))]
public sealed class FcMonitorNewEntity : FunctionClip<FcMonitorNewEntity, FcMonitorNewEntityMeta>
{
    private readonly Action<Entity> _onCreate;

    public FcMonitorNewEntity() => _onCreate = CheckEntity;

    public override void OnStart() => Context.EntityMgr.EntityCreateCallback += _onCreate;
    public override void OnStop() => Context.EntityMgr.EntityCreateCallback -= _onCreate;

    protected override void Warmup(FcMonitorNewEntityMeta meta, uint skinId) => Warmupper.WarmupFunction(meta.Funcs, skinId);

    private void CheckEntity(Entity entity)
    {
        // The executor is looked up for each new entity. Without one, the entity is skipped.
        if (IsRunning && Meta.Executer.GetEntity(Param) is { } executor && TargetFilter.Check(Meta.Filter, Context, executor, entity))
            FunctionManager.ExecFunction(Meta.Funcs, Context, executor, entity);
    }
}

public class FcMonitorNewEntityMeta
{
    public FsParamIndex Executer;
    public TargetFilterRes[] Filter = [];
    public FunctionRes[] Funcs = [];
}

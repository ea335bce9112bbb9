namespace Skirmish.Battle;

/// <summary>
/// Waits until an entity exists, is alive or is enabled, or until it no longer is. If this happens while the clip runs, the clip
/// continues until its end, unlike other waiting clips.
/// </summary>
[ResMeta(typeof(FcWaitEntityStateMeta))]
public sealed class FcWaitEntityState : FunctionClip<FcWaitEntityState, FcWaitEntityStateMeta>
{
    private readonly Action<Entity> _onDestroy;
    private readonly Action<ComGameUnit, UnitState, UnitState> _onUnitStateChange;
    private readonly Action<bool> _onEnableChange;
    private PoolObjectHandle<Entity> _entity;
    private bool _isWaiting;

    public FcWaitEntityState()
    {
        _onDestroy = _ => Check();
        _onUnitStateChange = (_, _, _) => Check();
        _onEnableChange = _ => Check();
    }

    public override void OnStart()
    {
        _isWaiting = true;
        _entity = Meta.Index.GetEntity(Param);
        if (_entity.Value is { } entity)
            Subscribe(entity);

        Check();
        if (!_isWaiting)
            State = FunctionClipState.Finish;
    }

    public override void OnStop()
    {
        if (_isWaiting)
            RunFinalAction(Meta.Fail);

        if (_entity.Value is { } entity)
            Unsubscribe(entity);

        _entity = default;
    }

    protected override void Warmup(FcWaitEntityStateMeta meta, uint skinId)
    {
        meta.Success.Warmup(skinId);
        meta.Fail.Warmup(skinId);
    }

    private void Check()
    {
        var isMet = _entity.Value is { Destroyed: false } entity && Meta.CheckType.Holds(entity);
        if (_isWaiting && isMet == Meta.Value)
            RunFinalAction(Meta.Success);
    }

    private void RunFinalAction(FsAction action)
    {
        _isWaiting = false;
        action.DoAction(this);
    }

    private void Subscribe(Entity entity)
    {
        if (Meta.CheckType == EntityCheckType.Valid)
            entity.DestroyCallback += _onDestroy;
        else if (Meta.CheckType == EntityCheckType.Alive)
            entity.Unit?.UnitStateChangeDelg += _onUnitStateChange;
        else
            entity.Transform2D.StateChangeCallback += _onEnableChange;
    }

    // Removing a handler that was not added does nothing.
    private void Unsubscribe(Entity entity)
    {
        entity.DestroyCallback -= _onDestroy;
        entity.Unit?.UnitStateChangeDelg -= _onUnitStateChange;
        entity.Transform2D.StateChangeCallback -= _onEnableChange;
    }
}

public class FcWaitEntityStateMeta
{
    public FsParamIndex Index = FsParamIndex.Invalid;
    public EntityCheckType CheckType;
    public bool Value = true;
    public FsAction Success = new();
    public FsAction Fail = new();
}

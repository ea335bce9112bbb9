/*
 * Keeps an on/off state and passes its changes to the ComTrigger components of the map entities
 * listed in DynMeta. After initialization the state changes only through SetSwitchState, which
 * calls OnSwitchEnable or OnSwitchDisable; these play a sound and hand the matching state index
 * and functions to SetTargetStates. On each frame update, SyncTargetState can turn the switch on
 * from its first target, but nothing in that path turns it off again. Disabling the component
 * does.
 */
namespace Skirmish.Battle;

/// <summary>
/// A switch on the map that sets the state of other map entities. This base class only turns itself on when its first target is on.
/// </summary>
[ResMeta(typeof(ResSwitch))]
[DynMeta(typeof(DynMetaSwitch))]
public class ComSwitch : ComBase<ResSwitch>, IFrameUpdator
{
    public bool SwitchState { get; private set; }

    protected DynMetaSwitch? DynMeta { get; private set; }

    public void SetSwitchState(bool state, Entity triggerEnt)
    {
        if (state == SwitchState)
            return;

        // Set before the handlers run, so a nested call with the same state returns at once.
        SwitchState = state;
        if (state)
            OnSwitchEnable(triggerEnt);
        else
            OnSwitchDisable(triggerEnt);
    }

    public virtual void UpdateFrame() => SyncTargetState();

    protected override void Warmup(ResSwitch meta, uint skinId)
    {
        Warmupper.WarmupAudio(meta.OffAudio, skinId);
        Warmupper.WarmupAudio(meta.OnAudio, skinId);
    }

    protected virtual void OnSwitchEnable(Entity triggerEnt)
    {
        PlaySound(Meta.OnAudio);
        if (DynMeta is { } dynMeta)
            SetTargetStates(dynMeta, dynMeta.OnTgrIdx, dynMeta.OnFunc, triggerEnt);
    }

    protected virtual void OnSwitchDisable(Entity triggerEnt)
    {
        PlaySound(Meta.OffAudio);
        if (DynMeta is { } dynMeta)
            SetTargetStates(dynMeta, dynMeta.OffTgrIdx, dynMeta.OffFunc, triggerEnt);
    }

    /// <summary>Turns on if the first target is in its "on" state. Returns false otherwise.</summary>
    protected virtual bool SyncTargetState()
    {
        // A first id without entities, or whose first entity has no ComTrigger, never matches an
        // index and counts as not on.
        if (!Meta.Sync || DynMeta is not { TargetList: [var first, ..] } dynMeta
            || Entity.GameContext.Map.GetMapEntityList(first) is not { Count: > 0 } targets
            || targets[0]?.GetComponent<ComTrigger>()?.State != dynMeta.OnTgrIdx)
        {
            return false;
        }

        SetSwitchState(true, targets[0]!);
        return true;
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        DynMeta = createInfo.GetMeta<DynMetaSwitch>();
        // Assigned directly, so that resetting plays no sound and leaves the targets alone.
        SwitchState = false;
    }

    protected override void OnUninitialize() => DynMeta = null;
    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Common);
    protected override void OnDisable() => SetSwitchState(false, Entity);

    private void SetTargetStates(DynMetaSwitch dynMeta, int state, FunctionRes[] functions, Entity triggerEnt)
    {
        if (state < 0)
            return;

        foreach (var id in dynMeta.TargetList)
        {
            var targets = Entity.GameContext.Map.GetMapEntityList(id);
            // A null list is skipped, and a target in a state with CanBreak false keeps it. The
            // functions below run once regardless.
            for (var i = 0; i < targets?.Count; i++)
                targets[i]?.GetComponent<ComTrigger>()?.Trigger(triggerEnt, state, true);
        }

        FunctionManager.ExecFunction(functions, Entity.GameContext, Entity, Entity);
    }

    private void PlaySound(string path) => BattleHost.View.Sound(new SoundCall(path, Entity.SkinId) { On = Entity });
}

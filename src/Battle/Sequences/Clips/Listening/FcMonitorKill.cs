/*
 * Attaches a handler to the kill callback of the observed entity's unit while the clip runs. Each
 * kill puts the victim's entity into a parameter and then runs the action, which can read it
 * there. An entity without a unit is not subscribed.
 */
namespace Skirmish.Battle;

/// <summary>Runs an action each time the observed unit kills another one.</summary>
[ResMeta(typeof(FcMonitorKillMeta))]
public sealed class FcMonitorKill : ListenerClip<FcMonitorKill, FcMonitorKillMeta>
{
    private readonly Action<ComGameUnit, ComGameUnit> _onKill;

    public FcMonitorKill() => _onKill = OnKill;

    protected override void Subscribe(Entity entity) => entity.Unit?.KillCallback += _onKill;
    protected override void Unsubscribe(Entity entity) => entity.Unit?.KillCallback -= _onKill;
    protected override void Warmup(FcMonitorKillMeta meta, uint skinId) => meta.Action.Warmup(skinId);

    private void OnKill(ComGameUnit killer, ComGameUnit victim)
    {
        // A kill that is reported while the clip is not running has no effect.
        if (!IsRunning)
            return;

        Param.SetEntity((int)Meta.StoreIdx, victim.Entity);
        Meta.Action.DoAction(this);
    }
}

public class FcMonitorKillMeta : ListenerClipMeta
{
    public FsParamIndex StoreIdx = FsParamIndex.Invalid;
    public FsAction Action = new();
}

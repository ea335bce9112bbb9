/*
 * Listens to the damage event of the observed entity's shield component while the clip runs. Each
 * hit writes the attacker and the damage to the configured parameters and then runs the action.
 */
namespace Skirmish.Battle;

/// <summary>Runs an action for each hit on a shield.</summary>
[ResMeta(typeof(FcMonitorShieldSufferMeta))]
public sealed class FcMonitorShieldSuffer : ListenerClip<FcMonitorShieldSuffer, FcMonitorShieldSufferMeta>
{
    /// <summary>
    /// One delegate serves both the subscription and its removal, so a start does not allocate a
    /// new one.
    /// </summary>
    private readonly Action<ComShield, Entity, long> _onSuffer;

    public FcMonitorShieldSuffer() => _onSuffer = OnSuffer;

    /// <summary>
    /// The component is looked up once, at the start. An entity without a shield at that moment is
    /// not observed.
    /// </summary>
    protected override void Subscribe(Entity entity) => entity.GetComponent<ComShield>()?.SufferDamageEvent += _onSuffer;
    protected override void Unsubscribe(Entity entity) => entity.GetComponent<ComShield>()?.SufferDamageEvent -= _onSuffer;
    protected override void Warmup(FcMonitorShieldSufferMeta meta, uint skinId) => meta.Act.Warmup(skinId);

    private void OnSuffer(ComShield shield, Entity attacker, long damage)
    {
        if (!IsRunning)
            return;

        Param.SetEntity((int)Meta.TgtStoreIdx, attacker);
        Param.SetLong((int)Meta.DmgStoreIdx, damage);
        Meta.Act.DoAction(this);
    }
}

public class FcMonitorShieldSufferMeta : ListenerClipMeta
{
    public FsParamIndex TgtStoreIdx = FsParamIndex.Param1;
    public FsParamIndex DmgStoreIdx = FsParamIndex.Param1;
    public FsAction Act = new();
}

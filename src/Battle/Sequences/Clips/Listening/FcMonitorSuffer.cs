namespace Skirmish.Battle;

/// <summary>Runs an action each time a unit takes damage. Damage to the entities that it owns is ignored.</summary>
[ResMeta(typeof(FcMonitorSufferMeta))]
public sealed class FcMonitorSuffer : ListenerClip<FcMonitorSuffer, FcMonitorSufferMeta>
{
    private readonly ComGameUnit.SufferCallbackFunction _onSuffer;

    public FcMonitorSuffer() => _onSuffer = OnSuffer;

    protected override void Subscribe(Entity entity) => entity.Unit?.SufferCallback += _onSuffer;
    protected override void Unsubscribe(Entity entity) => entity.Unit?.SufferCallback -= _onSuffer;
    protected override void Warmup(FcMonitorSufferMeta meta, uint skinId) => meta.Act.Warmup(skinId);

    private void OnSuffer(Entity victim, Entity? attacker, ref AttackInfo info)
    {
        if (!IsRunning
            || victim != Entity
            || !info.Matches(Meta.DmgType, Meta.AtkFlag)
            || !TargetFilter.Check(Meta.Filter, Context, victim, attacker))
            return;

        Param.SetLong((int)Meta.DmgStoreIdx, info.Damage);
        Meta.Act.DoAction(this);
    }
}

public class FcMonitorSufferMeta : ListenerClipMeta
{
    public DamageTypeMask DmgType;
    public AttackFlag AtkFlag;
    public FsParamIndex DmgStoreIdx;

    /// <summary>Checked with the victim as the source and the attacker as the target.</summary>
    public TargetFilterRes[] Filter = [];
    public FsAction Act = new();
}

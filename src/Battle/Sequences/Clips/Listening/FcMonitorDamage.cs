/*
 * Handles the damage callback of the observed entity's unit while the clip runs. A hit that passes
 * the conditions in OnDamage has its damage stored in a parameter, and then the action runs, which
 * can read the amount there.
 */
namespace Skirmish.Battle;

/// <summary>Runs an action each time a unit deals damage, also through bullets and summons.</summary>
[ResMeta(typeof(FcMonitorDamagelMeta))]
public sealed class FcMonitorDamage : ListenerClip<FcMonitorDamage, FcMonitorDamagelMeta>
{
    private readonly ComGameUnit.DamageCallbackFunction _onDamage;

    public FcMonitorDamage() => _onDamage = OnDamage;

    protected override void Subscribe(Entity entity) => entity.Unit?.DamageCallback.Add(_onDamage);
    protected override void Unsubscribe(Entity entity) => entity.Unit?.DamageCallback.Remove(_onDamage);
    protected override void Warmup(FcMonitorDamagelMeta meta, uint skinId) => meta.Act.Warmup(skinId);

    private void OnDamage(Entity? source, ComGameUnit target, ref AttackInfo info)
    {
        // Each line can reject the hit on its own. With CheckSrc, a summon's hit fails because its
        // source is another entity, and a bullet's hit fails by its flag. The filter takes the
        // observed entity as the source and the victim as the target.
        if (!IsRunning
            || Meta.CheckSrc && (source != Entity || info.IsByBullet)
            || Meta.UnitFlag != 0 && !GameCommon.Check(Meta.UnitFlag, target.UnitFlag)
            || !info.Matches(Meta.DmgType, Meta.AtkFlag)
            || !TargetFilter.Check(Meta.Filter, Context, Entity, target.Entity))
            return;

        Param.SetLong((int)Meta.DmgStoreIdx, info.Damage);
        Meta.Act.DoAction(this);
    }
}

public class FcMonitorDamagelMeta : ListenerClipMeta
{
    /// <summary>Ignores damage by bullets and summons.</summary>
    public bool CheckSrc;

    /// <summary>The types of victims. 0 for all.</summary>
    public UnitTypeFlag UnitFlag;
    public DamageTypeMask DmgType = DamageTypeMask.Normal;
    public AttackFlag AtkFlag;
    public TargetFilterRes[] Filter = [];
    public FsParamIndex DmgStoreIdx;
    public FsAction Act = new();
}

namespace Skirmish.Battle;

/// <summary>Runs functions and a sequence when damage is dealt by the unit or by entities that it owns.</summary>
[ResMeta(typeof(TaDamageTriggerMeta))]
public sealed class TaDamageTrigger : HitTriggerAction<TaDamageTriggerMeta>
{
    protected override void OnInitialize() => Entity.Unit?.DamageCallback.Add(OnDamange);
    protected override void OnUninitialize() => Entity.Unit?.DamageCallback.Remove(OnDamange);

    private void OnDamange(Entity? source, ComGameUnit target, ref AttackInfo info)
    {
        if ((!Meta.CheckSrc || source == Entity) && (Meta.UnitFlag == 0 || GameCommon.Check(Meta.UnitFlag, target.UnitFlag))
            && Meta.AppliesTo(info, Entity, target.Entity))
        {
            Trigger(target.Entity, source, info);
        }
    }
}

public class TaDamageTriggerMeta : TaHurtTriggerMeta
{
    /// <summary>Ignores damage by summons.</summary>
    public bool CheckSrc;
    public UnitTypeFlag UnitFlag;
}

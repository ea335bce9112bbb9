namespace Skirmish.Battle;

/// <summary>Heals the unit by a fraction of the damage that it deals itself.</summary>
[ResMeta(typeof(TaDamageRecoverMeta))]
public sealed class TaDamageRecover : TalentAction<TaDamageRecoverMeta>
{
    protected override void OnInitialize() => Entity.Unit?.DamageCallback.Add(OnDamange);
    protected override void OnUninitialize() => Entity.Unit?.DamageCallback.Remove(OnDamange);

    private void OnDamange(Entity? source, ComGameUnit target, ref AttackInfo info)
    {
        if (source == Entity && (Meta.UnitFlag == 0 || GameCommon.Check(Meta.UnitFlag, target.UnitFlag))
            && Meta.AppliesTo(info, Entity, target.Entity))
        {
            Entity.Unit?.Recover(FixedMath.FixMul(GetVal(Meta.Ratio), info.Damage), Meta.CureGroupId, Entity);
        }
    }
}

public class TaDamageRecoverMeta : TaHitMeta
{
    public UnitTypeFlag UnitFlag;
    public uint CureGroupId;
    public TaLongValue Ratio = new() { Val = FixedMath.One };
}

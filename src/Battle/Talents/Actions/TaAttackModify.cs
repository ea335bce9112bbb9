namespace Skirmish.Battle;

/// <summary>Changes attacks that the unit makes.</summary>
[ResMeta(typeof(TaAttackModifyMeta))]
public sealed class TaAttackModify : HitModifyAction<TaAttackModifyMeta>
{
    protected override void OnInitialize() => Entity.Unit?.AttackModifiers += OnAttack;
    protected override void OnUninitialize() => Entity.Unit?.AttackModifiers -= OnAttack;

    private void OnAttack(ComGameUnit target, ref AttackInfo info)
    {
        if ((Meta.UnitFlag == 0 || GameCommon.Check(Meta.UnitFlag, target.UnitFlag))
            && Meta.AppliesTo(info, info.Attacker ?? Entity, target.Entity))
        {
            Modify(ref info);
        }
    }
}

public class TaAttackModifyMeta : TaBeAttackModifyMeta
{
    public UnitTypeFlag UnitFlag;
}

namespace Skirmish.Battle;

/// <summary>Changes attacks on the entity.</summary>
[ResMeta(typeof(CrystalBeAttackModifyMeta))]
public sealed class CrystalBeAttackModify : HitModifyCrystal<CrystalBeAttackModifyMeta>
{
    protected override void OnAttach() => Entity!.Unit!.BeAttackModifiers += OnBeAttack;
    protected override void OnDetach() => Entity!.Unit!.BeAttackModifiers -= OnBeAttack;

    private void OnBeAttack(ComGameUnit unit, ref AttackInfo info) => Modify(ref info, unit.Entity, info.Attacker, Meta.Flag);
}

public class CrystalBeAttackModifyMeta : HitModifyCrystalMeta
{
    /// <summary>Added to the flags of the attack.</summary>
    public AttackFlag Flag;
}

namespace Skirmish.Battle;

/// <summary>Changes attacks by the entity.</summary>
[ResMeta(typeof(CrystalAttackModifyMeta))]
public sealed class CrystalAttackModify : HitModifyCrystal<CrystalAttackModifyMeta>
{
    protected override void OnAttach() => Entity!.Unit!.AttackModifiers += OnAttack;
    protected override void OnDetach() => Entity!.Unit!.AttackModifiers -= OnAttack;

    private void OnAttack(ComGameUnit target, ref AttackInfo info) =>
        Modify(ref info, info.Attacker ?? Entity, target.Entity, Meta.AddFlag);
}

public class CrystalAttackModifyMeta : HitModifyCrystalMeta
{
    /// <summary>Added to the flags of the attack.</summary>
    public AttackFlag AddFlag;
}

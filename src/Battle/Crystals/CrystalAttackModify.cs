namespace Skirmish.Battle;

/// <summary>Changes hits that its entity deals.</summary>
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
    /// <summary>Added to those of the hit.</summary>
    public AttackFlag AddFlag;
}

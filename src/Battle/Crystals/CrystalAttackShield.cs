namespace Skirmish.Battle;

/// <summary>Blocks the damage of one attack, and then has a cooldown.</summary>
[ResMeta(typeof(CrystalAttackShieldMeta))]
public sealed class CrystalAttackShield : CooldownCrystal<CrystalAttackShieldMeta>
{
    protected override int CdMs => Meta.CdMs;

    protected override string GetEffect(CrystalAttackShieldMeta meta) => meta.Effect;
    protected override void StartWaiting() => Entity!.Unit!.BeAttackModifiers += OnBeAttack;
    protected override void StopWaiting() => Entity!.Unit!.BeAttackModifiers -= OnBeAttack;

    private void OnBeAttack(ComGameUnit unit, ref AttackInfo info)
    {
        if (Meta.AtkType == 0 || !info.Matches(Meta.AtkType, 0))
            return;

        info.Damage = 0;
        Use();
    }
}

public class CrystalAttackShieldMeta
{
    public DamageTypeMask AtkType = DamageTypeMask.Normal;
    public int CdMs = 10_000;
    public string Effect = "";
}

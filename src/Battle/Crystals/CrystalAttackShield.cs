namespace Skirmish.Battle;

/// <summary>Swallows one hit and needs its time for the next one.</summary>
[ResMeta(typeof(CrystalAttackShieldMeta))]
public sealed class CrystalAttackShield : CooldownCrystal<CrystalAttackShieldMeta>
{
    protected override int CdMs => Meta.CdMs;

    protected override string GetEffect(CrystalAttackShieldMeta meta) => meta.Effect;
    protected override void StartWaiting() => Entity!.Unit!.BeAttackModifiers += OnBeAttack;
    protected override void StopWaiting() => Entity!.Unit!.BeAttackModifiers -= OnBeAttack;

    private void OnBeAttack(ComGameUnit unit, ref AttackInfo info)
    {
        if (Meta.AtkType == 0 || !info.Fits(Meta.AtkType, 0))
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

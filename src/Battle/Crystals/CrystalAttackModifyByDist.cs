namespace Skirmish.Battle;

/// <summary>Increases the damage of attacks with the distance to the target.</summary>
[ResMeta(typeof(CrystalAttackModifyByDistMeta))]
public sealed class CrystalAttackModifyByDist : Crystal<CrystalAttackModifyByDistMeta>
{
    protected override void OnAttach() => Entity!.Unit!.AttackModifiers += OnAttack;
    protected override void OnDetach() => Entity!.Unit!.AttackModifiers -= OnAttack;

    private void OnAttack(ComGameUnit target, ref AttackInfo info)
    {
        if (!info.Matches(Meta.AtkType, Meta.AtkFlag))
            return;

        var distance = target.Entity.Transform2D.Pos.Distance(Entity!.Transform2D.Pos);
        var fraction = FixedMath.FixDiv(Math.Min(distance, Meta.MaxDist), Meta.MaxDist);
        var extraRatio = FixedMath.FixMul(Meta.MaxRatio, FixedMath.FixMul(fraction, fraction));
        info.Damage = FixedMath.FixMul(info.Damage, FixedMath.One + extraRatio);
        info.AtkFlag |= Meta.AddFlag;
    }
}

public class CrystalAttackModifyByDistMeta
{
    public DamageTypeMask AtkType = DamageTypeMask.Normal;
    public AttackFlag AtkFlag;
    public long MaxDist = 12_000_000;

    /// <summary>Additional damage at <see cref="MaxDist"/> and beyond.</summary>
    public long MaxRatio = FixedMath.One;
    public AttackFlag AddFlag;
}

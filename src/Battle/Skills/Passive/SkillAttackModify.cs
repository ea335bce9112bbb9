namespace Skirmish.Battle;

/// <summary>Changes the damage of its owner's attacks, including those of bullets and summons, and may add flags to them.</summary>
[ResMeta(typeof(SkillAttackModifyMeta))]
public sealed class SkillAttackModify : AttackModifierSkill
{
    private readonly ComGameUnit.AttackModifier _onAttack;

    public SkillAttackModify() => _onAttack = OnAttack;

    private SkillAttackModifyMeta Meta => (SkillAttackModifyMeta)Res.Meta!;

    protected override void OnInitialize() => Entity.Unit!.AttackModifiers += _onAttack;
    protected override void OnUninitialize() => Entity.Unit!.AttackModifiers -= _onAttack;

    private void OnAttack(ComGameUnit target, ref AttackInfo info)
    {
        if (!AppliesTo(info, target) || !Entity.GameContext.Random.Chance(Meta.TriggerProb))
            return;

        info.Damage = FixedMath.FixMul(info.Damage, Meta.AtkRatio);
        info.AtkFlag |= Meta.Flag;
    }
}

public class SkillAttackModifyMeta : AttackModifierSkillMeta
{
    public long TriggerProb = 1_000_000;
    public long AtkRatio = 1_000_000;

    /// <summary>Flags that are added to the attack.</summary>
    public AttackFlag Flag;
}

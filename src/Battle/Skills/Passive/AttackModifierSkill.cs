namespace Skirmish.Battle;

/// <summary>Changes some of the attacks that its owner makes or receives.</summary>
public abstract class AttackModifierSkill : PassiveSkill
{
    private AttackModifierSkillMeta Meta => (AttackModifierSkillMeta)Res.Meta!;

    protected bool AppliesTo(in AttackInfo info, ComGameUnit target) =>
        info.Matches(Meta.GroupId, Meta.AtkType, Meta.AtkFlag)
        && TargetFilter.Check(Meta.Filter, Entity.GameContext, info.Attacker ?? Entity, target.Entity);
}

/// <summary>The first three conditions are ignored if they are 0.</summary>
public abstract class AttackModifierSkillMeta
{
    public uint GroupId;
    public DamageTypeMask AtkType = DamageTypeMask.Normal;
    public AttackFlag AtkFlag;
    public TargetFilterRes[] Filter = [];
}

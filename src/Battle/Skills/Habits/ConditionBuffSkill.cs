namespace Skirmish.Battle;

/// <summary>Holds a buff on its owner for as long as something about him is true.</summary>
public abstract class ConditionBuffSkill : PassiveSkill
{
    protected abstract uint BuffResId { get; }
    protected abstract bool IsMet { get; }

    protected override void UpdateReady()
    {
        if (IsMet)
            ChangeState(SkillState.Using);
    }

    protected override void UpdateUsing()
    {
        if (IsMet)
            Entity.Buff.EnsureBuff(BuffResId, SkinId, Entity, 1);
        else
            ChangeState(SkillState.Cooldown);
    }

    protected override void ExitUsing() => Entity.Buff.RemoveBuff(BuffResId, Entity);
}

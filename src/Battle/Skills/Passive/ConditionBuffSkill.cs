/*
 * Tests IsMet on updates: true moves Ready to Using, where the buff is ensured again each time,
 * and false moves Using to Cooldown, with ExitUsing dropping the buff.
 */
namespace Skirmish.Battle;

/// <summary>Gives its owner a buff while a condition is met.</summary>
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

namespace Skirmish.Battle;

/// <summary>Does something to its owner at a certain moment, and then cools down.</summary>
public abstract class MomentSkill : PassiveSkill, ITriggerableSkill
{
    /// <summary>Once more, whatever the skill is at.</summary>
    public void Trigger(int cnt) =>
        FunctionManager.ExecFunction(((MomentSkillMeta)Res.Meta!).Fns, Entity.GameContext, Entity, Entity);

    public override void WarmupSkillRes(SkillRes res, uint skinId)
    {
        base.WarmupSkillRes(res, skinId);
        Warmupper.WarmupFunction(((MomentSkillMeta)res.Meta!).Fns, skinId);
    }

    protected override void EnterUsing()
    {
        Trigger(1);
        ChangeState(SkillState.Cooldown);
    }
}

public abstract class MomentSkillMeta
{
    public FunctionRes[] Fns = [];
}

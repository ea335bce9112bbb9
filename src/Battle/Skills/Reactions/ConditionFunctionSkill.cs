namespace Skirmish.Battle;

/// <summary>Runs functions on its owner when a condition is met, and then cools down.</summary>
public abstract class ConditionFunctionSkill : PassiveSkill, ITriggerableSkill
{
    private ConditionFunctionSkillMeta Meta => (ConditionFunctionSkillMeta)Res.Meta!;

    /// <summary>Runs the functions again, regardless of the current state.</summary>
    public void Trigger(int cnt) => FunctionManager.ExecFunction(Meta.Fns, Entity.GameContext, Entity, Entity);

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupFunction(Meta.Fns, skinId);
    }

    protected override void EnterUsing()
    {
        Trigger(1);
        ChangeState(SkillState.Cooldown);
    }
}

public abstract class ConditionFunctionSkillMeta
{
    public FunctionRes[] Fns = [];
}

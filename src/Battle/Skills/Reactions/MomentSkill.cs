namespace Skirmish.Battle;

/// <summary>Does something to its owner at a certain moment, and then cools down.</summary>
public abstract class MomentSkill : PassiveSkill, ITriggerableSkill
{
    private MomentSkillMeta Meta => (MomentSkillMeta)Res.Meta!;

    /// <summary>Once more, whatever the skill is at.</summary>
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

public abstract class MomentSkillMeta
{
    public FunctionRes[] Fns = [];
}

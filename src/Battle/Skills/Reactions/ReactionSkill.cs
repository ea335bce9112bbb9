namespace Skirmish.Battle;

/// <summary>Runs functions each time an event occurs.</summary>
public abstract class ReactionSkill : PassiveSkill
{
    private ReactionSkillMeta Meta => (ReactionSkillMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupFunction(Meta.Funcs, skinId);
    }

    protected void React(Entity? target) => FunctionManager.ExecFunction(Meta.Funcs, Entity.GameContext, Entity, target);
}

public abstract class ReactionSkillMeta
{
    public FunctionRes[] Funcs = [];
}

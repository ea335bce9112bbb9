namespace Skirmish.Battle;

/// <summary>Base class of skills that run functions each time an event occurs.</summary>
public abstract class ReactionSkill : PassiveSkill
{
    private ReactionSkillMeta Meta => (ReactionSkillMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupFunction(Meta.Funcs, skinId);
    }

    protected void RunFunctions(Entity? target) => FunctionManager.ExecFunction(Meta.Funcs, Entity.GameContext, Entity, target);
}

public abstract class ReactionSkillMeta
{
    public FunctionRes[] Funcs = [];
}

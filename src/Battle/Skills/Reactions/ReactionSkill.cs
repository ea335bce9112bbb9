namespace Skirmish.Battle;

/// <summary>Does something whenever something happens, for as long as its owner has the skill.</summary>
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

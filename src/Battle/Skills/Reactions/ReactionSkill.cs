namespace Skirmish.Battle;

/// <summary>Does something whenever something happens, for as long as its owner has the skill.</summary>
public abstract class ReactionSkill : PassiveSkill
{
    public override void WarmupSkillRes(SkillRes res, uint skinId)
    {
        base.WarmupSkillRes(res, skinId);
        Warmupper.WarmupFunction(((ReactionSkillMeta)res.Meta!).Funcs, skinId);
    }

    protected void React(Entity? target) =>
        FunctionManager.ExecFunction(((ReactionSkillMeta)Res.Meta!).Funcs, Entity.GameContext, Entity, target);
}

public abstract class ReactionSkillMeta
{
    public FunctionRes[] Funcs = [];
}

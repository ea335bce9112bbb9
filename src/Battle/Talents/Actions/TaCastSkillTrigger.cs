namespace Skirmish.Battle;

/// <summary>Runs functions each time the unit casts a skill.</summary>
[ResMeta(typeof(TaCastSkillTriggerMeta))]
public sealed class TaCastSkillTrigger : TalentAction<TaCastSkillTriggerMeta>
{
    protected override void OnInitialize() => Entity.Skill?.SkillCastCallback += OnCastSkill;
    protected override void OnUninitialize() => Entity.Skill?.SkillCastCallback -= OnCastSkill;

    private void OnCastSkill(Skill skill)
    {
        if (skill.Res.IsOfType(Meta.St))
            FunctionManager.ExecFunction(Meta.Funcs, Entity.GameContext, Entity, Entity);
    }
}

public class TaCastSkillTriggerMeta
{
    public SkillTypeMask St = SkillTypeMask.Normal | SkillTypeMask.Ultimate;
    public FunctionRes[] Funcs = [];
}

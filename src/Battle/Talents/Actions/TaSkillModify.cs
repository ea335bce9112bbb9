namespace Skirmish.Battle;

/// <summary>Changes the attributes of a skill, and of skills that replace it later.</summary>
[ResMeta(typeof(TaSkillModifyMeta))]
public sealed class TaSkillModify : TalentAction<TaSkillModifyMeta>
{
    protected override void OnInitialize()
    {
        if (Entity.Skill is not { } skills)
            return;

        skills.SkillAddCallback += OnAddSkill;
        if (skills.GetSkillByBaseId(Meta.SkillId) is { } skill)
            Modify(skill);
    }

    protected override void OnUninitialize() => Entity.Skill?.SkillAddCallback -= OnAddSkill;

    private void OnAddSkill(Skill skill)
    {
        if (skill.Res.BaseId == Meta.SkillId)
            Modify(skill);
    }

    private void Modify(Skill skill)
    {
        foreach (var modify in Meta.Modifies)
            skill.ChangeAttr(modify.Attr, modify.Mt, modify.ChgVal, false);
    }
}

public class TaSkillModifyMeta
{
    [ResId(typeof(SkillRes))] public uint SkillId;
    public SkillAttrModifyInfo[] Modifies = [];
}

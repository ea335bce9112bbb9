namespace Skirmish.Client;

/// <summary>A row of icons for passive skills that have a cooldown.</summary>
public sealed class UIPassiveSkillItem : UIPlayerCtrlItem
{
    public UIPassiveSkillButton[] Btns;

    protected override void OnAwake() => Clear(0);

    protected override void OnInitializeCtrlEntity()
    {
        if (CtrlEntity!.Skill is { } skills)
        {
            skills.SkillAddCallback += OnChangeSkill;
            skills.SkillRemoveCallback += OnChangeSkill;
        }
        RefreshSkill();
    }

    protected override void OnUninitializeCtrlEntity()
    {
        if (CtrlEntity!.Skill is { } skills)
        {
            skills.SkillAddCallback -= OnChangeSkill;
            skills.SkillRemoveCallback -= OnChangeSkill;
        }
        Clear(0);
    }

    private static bool IsShown(Skill skill) => skill is { CastType: CastType.None, Res: { CdMs: > 0, IconId: > 0 } };

    private void OnChangeSkill(Skill skill) => RefreshSkill();

    private void RefreshSkill()
    {
        var shownCount = 0;
        foreach (var skill in CtrlEntity!.Skill?.Skills ?? [])
        {
            if (shownCount == Btns.Length)
                break;
            if (!IsShown(skill))
                continue;
            Btns[shownCount].SceneNode.SetActive(true);
            Btns[shownCount++].Skill = skill;
        }
        Clear(shownCount);
    }

    private void Clear(int from)
    {
        for (var i = from; i < Btns.Length; i++)
        {
            Btns[i].Skill = null;
            Btns[i].SceneNode.SetActive(false);
        }
    }
}

namespace Skirmish.Client;

/// <summary>A skill's icon, name and description.</summary>
public sealed class UISkillIcon : Component
{
    // Indices in the skill list of every fighter.
    private const int PassiveSkill = 0, UltimateSkill = 3;

    public Image Icon;

    /// <summary>Shown after a click.</summary>
    [Optional] public Image? SelectedIcon;
    [Optional] public Label? SkillNameText;
    [Optional] public Label? SkillDescText;
    [Optional] public Label? TxtSkillType;

    /// <summary>If true, uses the detailed description.</summary>
    public bool ShowDetailDesc;

    private uint _skillId;

    public string SkillName { get; private set; } = "";

    public string SkillDesc { get; private set; } = "";

    /// <param name="skillIdx">The index of the skill in the fighter's skill list.</param>
    public void Initialize(uint skillId, int skillIdx)
    {
        _skillId = skillId;
        var res = ResMetaManager<SkillRes>.Instance.GetRes(skillId);
        SkillName = res == null ? "" : Texts.Get($"Skill_{res.ResId}_Name");
        SkillDesc = res == null ? "" : UIUtil.RoleDescSetColor(Texts.Get($"Skill_{res.ResId}_Desc{(ShowDetailDesc ? "2" : "")}"));
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.Skill, res is { IconId: > 0 } ? res.IconId : skillId);
        Show(SkillNameText, SkillName);
        Show(SkillDescText, SkillDesc);
        Show(TxtSkillType, Texts.Get(skillIdx switch
        {
            PassiveSkill => "Role_Skill_T2",
            UltimateSkill => "Role_Skill_T3",
            _ => "Role_Skill_T1",
        }));
        Select(false);
    }

    /// <summary>Called by the button in the template.</summary>
    public void OnClick() => Select(true);

    private void Select(bool selected)
    {
        if (SelectedIcon)
            SelectedIcon.SceneNode.SetActive(selected);
    }

    /// <summary>Adds to the description the changes made by the fighter's talents.</summary>
    public void ShowNotes(ComTalent talent) =>
        Show(SkillDescText, string.Join(' ', [SkillDesc, .. talent.GetSkillNotes(_skillId)]));

    private static void Show(Label? label, string text)
    {
        if (label)
            label.Text = text;
    }
}

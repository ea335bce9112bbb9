namespace Skirmish.Client;

/// <summary>A skill of a role, with what it is called and what it does.</summary>
public sealed class UISkillIcon : Component
{
    private const int Habit = 0, Masterpiece = 3;

    public Image Icon;

    /// <summary>Shown once it was clicked.</summary>
    [Optional] public Image? SelectedIcon;
    [Optional] public Label? SkillNameText;
    [Optional] public Label? SkillDescText;
    [Optional] public Label? TxtSkillType;

    /// <summary>Tells more of what it does.</summary>
    public bool ShowDetailDesc;

    private uint _skillId;

    public string SkillName { get; private set; } = "";

    public string SkillDesc { get; private set; } = "";

    /// <param name="skillIdx">Its place among the role's skills.</param>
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
            Habit => "Role_Skill_T2",
            Masterpiece => "Role_Skill_T3",
            _ => "Role_Skill_T1",
        }));
        Select(false);
    }

    /// <summary>For the button of its template.</summary>
    public void OnClick() => Select(true);

    private void Select(bool selected)
    {
        if (SelectedIcon)
            SelectedIcon.SceneNode.SetActive(selected);
    }

    /// <summary>Says also what the role's talents have made of the skill.</summary>
    public void ShowNotes(ComTalent talent) =>
        Show(SkillDescText, string.Join(' ', [SkillDesc, .. talent.GetSkillNotes(_skillId)]));

    private static void Show(Label? label, string text)
    {
        if (label)
            label.Text = text;
    }
}

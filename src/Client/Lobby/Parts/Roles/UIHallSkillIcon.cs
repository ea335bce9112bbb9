using System.Globalization;

namespace Skirmish.Client;

/// <summary>What a fighter can do, in short or in detail: a switch on one of them switches all.</summary>
public sealed class UIHallSkillIcon : Component
{
    private const int Habit = 0, Masterpiece = 3;

    /// <summary>What is written on them has become longer, or shorter.</summary>
    public static readonly Signal Switched = new();

    public Image Icon;
    [Optional] public SceneNode? SelectedIcon;
    [Optional] public Label? TxtName;

    /// <summary>When it can be used again.</summary>
    [Optional] public Label? TxtCDDes;
    [Optional] public Label? TxtDes;
    [Optional] public SwitchButton? SB;

    public static bool ShowSimple
    {
        get;
        set
        {
            field = value;
            Switched.Raise();
        }
    } = true;

    public string SkillName { get; private set; } = "";
    public string SkillDesc { get; private set; } = "";
    public string DetailSkillDesc { get; private set; } = "";

    /// <param name="skillIdx">Its place among the fighter's skills.</param>
    public void Initialize(uint skillId, int skillIdx)
    {
        var skill = ResMetaManager<SkillRes>.Instance.GetRes(skillId);
        SkillName = skill?.LocalizadName ?? "";
        SkillDesc = skill?.LocalizadDesc ?? "";
        DetailSkillDesc = UIUtil.RoleDescSetColor(skill?.LocalizadDesc2 ?? "");
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.Skill, skill?.BaseId ?? skillId);
        UIUtility.SetText(TxtName, SkillName);
        UIUtility.SetText(TxtCDDes, Texts.Get(
            skillIdx switch { Habit => "Role_21", Masterpiece => "Role_23", _ => "Role_22" },
            ((skill?.CdMs ?? 0) / 1000m).ToString("0.0", CultureInfo.InvariantCulture)));
        UIUtility.SetActive(SelectedIcon, false);
        Refresh();
    }

    protected override void OnCreate()
    {
        this.Watch(Refresh, Switched);
        if (SB)
            SB.StateChangeCallback = state => ShowSimple = state == 1;
    }

    [Control]
    private void OnClick()
    {
        UIUtility.SetActive(SelectedIcon, true);
        ShowSimple = !ShowSimple;
    }

    private void Refresh()
    {
        if (SB)
            SB.CurState = ShowSimple ? 1 : 0;
        UIUtility.SetText(TxtDes, ShowSimple ? SkillDesc : DetailSkillDesc);
    }
}

/*
 * Initialize loads the texts of one skill, and Refresh shows the short or the detailed one. The
 * choice is a static property whose setter raises Switched, which each instance watches from
 * OnCreate. A press or the switch button on one icon therefore changes them all.
 */
using System.Globalization;

namespace Skirmish.Client;

/// <summary>A skill with a short or a detailed description. All instances switch between them together.</summary>
public sealed class UIHallSkillIcon : Component
{
    /// <summary>
    /// Positions in the fighter's list that get their own cooldown text; others share Role_22.
    /// </summary>
    private const int PassiveIndex = 0, UltimateIndex = 3;

    /// <summary>Raised when the descriptions have switched.</summary>
    public static readonly Signal Switched = new();

    public Image Icon;
    [Optional] public SceneNode? SelectedIcon;
    [Optional] public Label? TxtName;

    /// <summary>The cooldown.</summary>
    [Optional] public Label? TxtCDDes;
    [Optional] public Label? TxtDes;
    [Optional] public SwitchButton? SB;

    /// <summary>
    /// The setter raises the signal even if the value is unchanged. The initial true goes straight
    /// to the backing field and raises nothing.
    /// </summary>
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

    /// <param name="skillIdx">Index of the skill in the fighter's list.</param>
    public void Initialize(uint skillId, int skillIdx)
    {
        // An unknown skill leaves the texts empty, shows a cooldown of 0.0 and looks up the icon
        // by the given id.
        var skill = ResMetaManager<SkillRes>.Instance.GetRes(skillId);
        SkillName = skill?.LocalizadName ?? "";
        SkillDesc = skill?.LocalizadDesc ?? "";
        DetailSkillDesc = UIUtil.RoleDescSetColor(skill?.LocalizadDesc2 ?? "");
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.Skill, skill?.BaseId ?? skillId);
        UIUtility.SetText(TxtName, SkillName);
        // Milliseconds become seconds with one decimal: 1500 gives 1.5. The decimal divisor
        // prevents an integer division.
        UIUtility.SetText(TxtCDDes, Texts.Get(
            skillIdx switch { PassiveIndex => "Role_21", UltimateIndex => "Role_23", _ => "Role_22" },
            ((skill?.CdMs ?? 0) / 1000m).ToString("0.0", CultureInfo.InvariantCulture)));
        UIUtility.SetActive(SelectedIcon, false);
        Refresh();
    }

    protected override void OnCreate()
    {
        this.Watch(Refresh, Switched);
        // State 1 of the button stands for the short description, matching Refresh.
        if (SB)
            SB.StateChangeCallback = state => ShowSimple = state == 1;
    }

    [Control]
    private void OnClick()
    {
        // Marks only this icon; the mark stays until Initialize clears it.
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

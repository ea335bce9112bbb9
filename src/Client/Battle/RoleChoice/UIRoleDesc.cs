namespace Skirmish.Client;

/// <summary>Shows the player's current fighter with its skills. If it has talents, they can be viewed and chosen here.</summary>
[ResourceConfig("UI/Battle/UIRoleDesc")]
public sealed class UIRoleDesc : UIMenu<UIRoleDesc>
{
    // Index of the tab with the talents. The other tab shows the skills.
    private const int Talents = 0;

    public TabButtonGroup Tabs;
    public RoleCard Role;
    public SceneNode HeroNode;
    public SceneNode TalentNode;
    public RowList TalentLvlItems;

    private int _curTalentLvl, _curTalentValidLvl;

    private static BattlePlayer? Host => GameStuff.HostPlayer;
    private static ComTalent? Talent => Host?.RoleEntity?.Talent;

    /// <summary>Does nothing if the player has no fighter yet.</summary>
    public static void Show()
    {
        if (Host is { RoleId: not 0 })
            ShowPopup();
    }

    protected override void Initialize()
    {
        Tabs.TabClickEvent.Add(OnClickTab);
        if (Host is not { RoleId: not 0 } host)
            return;
        Role.Show(host.RoleId, host.Context.Options.GetDestRoleEntityId(host.RoleId), host.GetValidRole(host.RoleId)?.SkinId ?? 0);
        Tabs.SceneNode.SetActive(Talent != null);
        OnClickTab(Talent != null ? Talents : 1);
        RefreshTalents();
    }

    // The battle goes on, so the fighter may gain levels while this is open.
    protected override void OnLateUpdate()
    {
        if (GameStuff.GameContext == null)
            Close();
        else if (Talent is { } talent && (talent.ChoosedLvl, talent.ValidLvl) != (_curTalentLvl, _curTalentValidLvl))
            RefreshTalents();
    }

    private void OnClickTab(int idx)
    {
        Tabs.CurIndex = idx;
        TalentNode.SetActive(idx == Talents);
        HeroNode.SetActive(idx != Talents);
    }

    private void RefreshTalents()
    {
        if (Talent is not { } talent)
            return;
        _curTalentLvl = talent.ChoosedLvl;
        _curTalentValidLvl = talent.ValidLvl;
        foreach (var icon in Role.SkillIcons)
            icon.ShowNotes(talent);
        var levels = Enumerable.Range(1, talent.LvlCnt);
        TalentLvlItems.Fill(levels, (UIBattleRoleTalentLvlItem row, int level) => row.Init(talent, level));
    }
}

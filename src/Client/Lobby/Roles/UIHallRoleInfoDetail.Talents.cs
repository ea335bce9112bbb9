namespace Skirmish.Client;

/// <content>The fighter's talents, for battles with levels.</content>
public sealed partial class UIHallRoleInfoDetail
{
    private const int TalentTab = 1;

    public TabButtonGroup Tabs;
    public SceneNode ObjIntro;
    public SceneNode ObjTalent;
    public RowList TalentLevels;

    /// <summary>The attributes in battles with levels, where a fighter can have others.</summary>
    public Label TalentAttrs;

    private void RefreshTalents()
    {
        var role = GameConfig.Instance.MobaMode.GetRoleId(RoleId, des: true);
        var talents = ComBase.GetComMeta<TalentRes>(role);
        Tabs.SceneNode.SetActive(talents != null);
        if (talents == null)
            OnTab(0);
        TalentAttrs.Text = talents == null ? "" : DescribeAttrs(role);
        TalentLevels.Fill(
            Enumerable.Range(1, talents?.Lvls.Length ?? 0), (RoleTalentLevel row, int level) => row.Show(RoleId, talents!, level));
    }

    private void OnTab(int tab)
    {
        Tabs.CurIndex = tab;
        ObjTalent.SetActive(tab == TalentTab);
        ObjIntro.SetActive(tab != TalentTab);
    }
}

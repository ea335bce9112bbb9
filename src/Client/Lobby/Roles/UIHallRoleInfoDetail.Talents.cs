namespace Skirmish.Client;

/// <content>The fighter's talents, for battles with levels.</content>
public sealed partial class UIHallRoleInfoDetail
{
    private const int TalentTab = 1;

    public TabButtonGroup Tabs;
    public SceneNode ObjIntro;
    public SceneNode ObjTalent;
    public RowList TalentLevels;

    private void RefreshTalents()
    {
        var talents = ComBase.GetComMeta<TalentRes>(GameConfig.Instance.MobaMode.GetRoleId(RoleId, des: true));
        Tabs.SceneNode.SetActive(talents != null);
        if (talents == null)
            OnTab(0);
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

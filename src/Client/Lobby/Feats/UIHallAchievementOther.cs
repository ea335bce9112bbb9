namespace Skirmish.Client;

/// <summary>Feats of one kind, those that can be collected first.</summary>
[ResourceConfig("UI/Hall/Achievement/UIHallAchievementOther")]
public sealed class UIHallAchievementOther : PrefabInstance<UIHallAchievementOther>
{
    public Label TxtStarCnt;
    public RowList Groups;

    private List<uint> _gids = [];

    private static AchievementMgr Mgr => AchievementMgr.Instance;

    /// <summary>The rows keep their order as long as the page is open, so that nothing jumps away under a finger.</summary>
    public void SetShowType(Msg.ACHIEVEMENTTYPE tp)
    {
        _gids = [.. Mgr.GetGroupDatas(tp).OrderBy(group => group.State).ThenBy(group => group.Group).Select(group => group.Group)];
        RefreshContent();
    }

    protected override void OnAwake() => this.Watch(RefreshContent, Mgr.DataChangeDlg);

    // The kinds are the tabs behind the first one.
    protected override void OnStart() => SetShowType((Msg.ACHIEVEMENTTYPE)SceneNode.GetAbove<PageHost>()!.Current);

    private void RefreshContent()
    {
        TxtStarCnt.Text = $"{Mgr.CurStarCnt}";
        Groups.Fill(_gids, (UIAchievementGroupItem row, uint gid) => row.Init(Mgr.GetGroupData(gid)!));
    }
}

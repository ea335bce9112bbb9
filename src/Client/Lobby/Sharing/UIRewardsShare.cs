namespace Skirmish.Client;

/// <summary>Rewards for telling friends of the game.</summary>
[ResourceConfig("UI/Hall/Share/UIRewardsShare")]
public sealed class UIRewardsShare : PrefabInstance<UIRewardsShare>
{
    public Label[] TxtTips;
    public Label TxtTotalGold;
    public Label TxtTodayCnt;
    public Label TxtWeekCnt;
    public SceneNode ObjShareGold;

    private static ShareMgr Mgr => ShareMgr.Instance;

    protected override void OnAwake()
    {
        for (var i = 0; i < TxtTips.Length; i++)
            TxtTips[i].Text = Texts.Get($"RS_Tips_{i}");
        this.Watch(RefreshUI, Mgr.ShareDataChgDlg);
    }

    private void RefreshUI()
    {
        TxtTotalGold.Text = Util.NumberToString(Mgr.TotalGoldAwdCnt);
        TxtTodayCnt.Text = $"{Mgr.CurAwdDayCnt}/{ShareMgr.MaxAwdDayCnt}";
        TxtWeekCnt.Text = $"{Mgr.CurAwdWeekCnt}/{ShareMgr.MaxAwdWeekCnt}";
        ObjShareGold.SetActive(Mgr.CanGetShareAward);
    }

    [Control]
    private void OnClickShare() => UIShare.ShowGeneral();
}

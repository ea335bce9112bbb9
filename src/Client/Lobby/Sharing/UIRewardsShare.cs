namespace Skirmish.Client;

/// <summary>Awards for sharing the game.</summary>
[ResourceConfig("UI/Hall/Share/UIRewardsShare")]
public sealed class UIRewardsShare : PrefabInstance<UIRewardsShare>
{
    public Label[] TxtTips;
    public Label TxtTotalGold;
    public Label TxtTodayCnt;
    public Label TxtWeekCnt;
    public SceneNode ObjShareGold;

    private static ShareMgr Sharing => ShareMgr.Instance;

    protected override void OnAwake()
    {
        for (var i = 0; i < TxtTips.Length; i++)
            TxtTips[i].Text = Texts.Get($"RS_Tips_{i}");
        this.Watch(RefreshUI, Sharing.ShareDataChgDlg);
    }

    private void RefreshUI()
    {
        TxtTotalGold.Text = Util.NumberToString(Sharing.TotalGoldAwdCnt);
        TxtTodayCnt.Text = $"{Sharing.CurAwdDayCnt}/{ShareMgr.MaxAwdDayCnt}";
        TxtWeekCnt.Text = $"{Sharing.CurAwdWeekCnt}/{ShareMgr.MaxAwdWeekCnt}";
        ObjShareGold.SetActive(Sharing.CanGetShareAward);
    }

    [Control]
    private void OnClickShare() => UIShare.ShowGeneral();
}

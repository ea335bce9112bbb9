namespace Skirmish.Client;

/// <summary>Shows the total of the player's payments, and the VIP levels with their awards.</summary>
[ResourceConfig("UI/Popup/UIHallAccumulativeCharge")]
public sealed class UIHallAccumulativeCharge : UIMenu<UIHallAccumulativeCharge>
{
    public Label TxtVipLv;
    public ScrollView Scroll;
    public RowList Items;
    public RowList Frames;

    private static uint VipLevel => SelfPlayerInfo.Instance.PlayerInfo.VipLvl;

    protected override void Initialize() =>
        this.Watch(RefreshItems, ActivityMgr.Instance.DataChgDlg, SelfPlayerInfo.Instance.PlayerInfo.ChangeCallback);

    /// <summary>Scrolls to the first award that is not claimed yet.</summary>
    protected override void OnStart()
    {
        var levels = VipLevels.All.Select(VipLevels.PaymentsFor).OfType<ActivityTaskData>().ToList();
        var next = levels.FindIndex(task => !task.IsGot);
        Arrangement.Run(Scroll.SceneNode);
        Scroll.CenterOn(new(0, ((next < 0 ? levels.Count : next) + 0.5f) / Math.Max(1, levels.Count) * Scroll.Content!.Size.Y));
    }

    private void RefreshItems()
    {
        TxtVipLv.Text = $"VIP {VipLevel}";
        var levels = VipLevels.All.ToList();
        Frames.Fill(levels, (UIVipFrame frame, Msg.VipData level) => frame.Show(level.Level, level.Level == VipLevel));

        if (ActivityMgr.Instance.GetActivityData(levels[0].ActivityGroup) is not { IsValid: true } payments)
        {
            Close();
            return;
        }
        Items.Fill(
            levels.Select(VipLevels.PaymentsFor).OfType<ActivityTaskData>(),
            (UIAccumulativeChargeItem item, ActivityTaskData task) => item.Init(payments, task));
    }

    [Control]
    private void OnClickSkipToShop()
    {
        Close();
        UIHallMall.Go(eMallType.IAP);
    }
}

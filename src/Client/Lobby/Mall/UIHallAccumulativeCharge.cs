namespace Skirmish.Client;

/// <summary>What the player has paid in all, the VIP levels that it leads to, and what each of them brings.</summary>
[ResourceConfig("UI/Popup/UIHallAccumulativeCharge")]
public sealed class UIHallAccumulativeCharge : UIMenu<UIHallAccumulativeCharge>
{
    public Label TxtVipLv;
    public Slider SliChargeValue;
    public Label TxtChargeValueProc;
    public Label TxtNext;
    public RowList Items;
    public RowList Frames;

    private static uint VipLevel => SelfPlayerInfo.Instance.PlayerInfo.VipLvl;

    protected override void Initialize()
    {
        base.Initialize();
        this.Watch(RefreshItems, ActivityMgr.Instance.DataChgDlg, SelfPlayerInfo.Instance.PlayerInfo.ChangeCallback);
    }

    private void RefreshItems()
    {
        TxtVipLv.Text = $"VIP {VipLevel}";
        var levels = VipMemberInfo.GetAllCfgData().Where(row => row.Level != 0).OrderBy(row => row.Level).ToList();
        Frames.Fill(levels, (UIVipFrame frame, Msg.VipData level) => frame.Show(level.Level, level.Level == VipLevel));

        if (ActivityMgr.Instance.GetActivityData(levels[0].ActivityGroup) is not { } payments)
            return;
        var stages = levels.Select(level => payments.GetTaskData(level.ActivityId)).OfType<ActivityTaskData>().ToList();
        Items.Fill(stages, (UIAccumulativeChargeItem item, ActivityTaskData task) => item.Init(payments, task));
        if (stages.Count > 0)
            ShowProgress(stages.Find(task => task.State == eActTaskState.NotFinish) ?? stages[^1]);
    }

    private void ShowProgress(ActivityTaskData next)
    {
        var (current, target) = (next.CurProg / next.Unit, Math.Max(1, next.TargetProg / next.Unit));
        SliChargeValue.Value = current / (float)target;
        TxtChargeValueProc.Text = $"{current}/{target}";
        TxtNext.Text = current < target ? Texts.Get("Vip_Next", target - current, VipMemberInfo.GetVipCfgData(next.Res.GroupId, next.ID)?.Level) : "";
    }

    [Control]
    private void OnClickSkipToShop()
    {
        Close();
        UIHallMall.Go(eMallType.IAP);
    }

    [Control]
    private void OnClickClose() => Close();
}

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

        var stages = levels.Select(level => (Level: level, Task: ActivityMgr.Instance.GetActTaskData(level.ActivityGroup, level.ActivityId)!))
            .Where(stage => stage.Task != null).ToList();
        Items.Fill(stages, (UIAccumulativeChargeItem item, (Msg.VipData Level, ActivityTaskData Task) stage) => item.Init(stage.Level, stage.Task));
        if (stages.Count > 0)
            ShowProgress(stages.Find(stage => stage.Task.State == eActTaskState.NotFinish) is { Task: not null } next ? next : stages[^1]);
    }

    private void ShowProgress((Msg.VipData Level, ActivityTaskData Task) stage)
    {
        var (current, target) = (stage.Task.CurProg / stage.Task.Unit, Math.Max(1, stage.Task.TargetProg / stage.Task.Unit));
        SliChargeValue.Value = current / (float)target;
        TxtChargeValueProc.Text = $"{current}/{target}";
        TxtNext.Text = current < target ? Texts.Get("Vip_Next", target - current, stage.Level.Level) : "";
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

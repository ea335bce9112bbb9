namespace Skirmish.Client;

/// <summary>A reward for each day of this month, taken one after the other.</summary>
[ResourceConfig("UI/Hall/Rewards/UIRewardsMLA")]
public sealed class UIRewardsMLA : PrefabInstance<UIRewardsMLA>
{
    private const int DaysOfRow = 7;

    public Label TxtDays;
    public ScrollView Scroll;
    public RowList Items;
    public Button BtnGet;

    private static ContinuedLoginMgr Mgr => ContinuedLoginMgr.Instance;

    protected override void OnAwake() => this.Watch(RefreshUI, Mgr.MLADataChg);

    protected override void OnStart()
    {
        Arrangement.Run(Scroll.SceneNode);
        var (rows, row) = ((Mgr.MLAAwards.Count + DaysOfRow - 1) / DaysOfRow, ((int)Mgr.GetMLAShowDay() - 1) / DaysOfRow);
        var (height, view) = (Scroll.Content!.Size.Y, Scroll.SceneNode.Rectangle!.Size.Y);
        Scroll.Offset = new(0, Math.Clamp((row + 0.5f) * height / Math.Max(1, rows) - view / 2, 0, Math.Max(0, height - view)));
    }

    private void RefreshUI()
    {
        var now = SelfPlayerInfo.Instance.GetSvrDateTime();
        TxtDays.Text = Texts.Get("MLA_Days", Mgr.MLADays);
        Items.Fill(
            Mgr.MLAAwards.Take(DateTime.DaysInMonth(now.Year, now.Month)),
            (UILoginDayItem item, MonthLoginAwardDataCell cell) => item.Init(cell.Days, cell.Awd, cell.State, cell.Base));
        BtnGet.SceneNode.SetActive(Mgr.HasMonthLoginAwardCanGet);
    }

    [Control] private void OnClickGet() => Mgr.ReqGetMLAAward();
}

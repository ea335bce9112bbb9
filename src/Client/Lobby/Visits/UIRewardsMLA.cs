namespace Skirmish.Client;

/// <summary>Awards for the login days of the current month.</summary>
[ResourceConfig("UI/Hall/Rewards/UIRewardsMLA")]
public sealed class UIRewardsMLA : PrefabInstance<UIRewardsMLA>
{
    private const int DaysOfRow = 7;

    public Label TxtDays;
    public ScrollView Scroll;
    public RowList Items;
    public Button BtnGet;

    private static ContinuedLoginMgr Visits => ContinuedLoginMgr.Instance;

    protected override void OnAwake() => this.Watch(RefreshUI, Visits.MLADataChg);

    // The list must be filled before it can scroll.
    protected override void OnStart()
    {
        RefreshUI();
        Arrangement.Run(Scroll.SceneNode);
        var rows = Math.Max(1, (Visits.MLAAwards.Count + DaysOfRow - 1) / DaysOfRow);
        var row = ((int)Visits.GetMLAShowDay() - 1) / DaysOfRow;
        Scroll.CenterOn(new(0, (row + 0.5f) / rows * Scroll.Content!.Size.Y));
    }

    private void RefreshUI()
    {
        var now = ServerClock.Instance.GetSvrDateTime();
        TxtDays.Text = Texts.Get("MLA_Days", Visits.MLADays);
        Items.Fill(
            Visits.MLAAwards.Take(DateTime.DaysInMonth(now.Year, now.Month)),
            (UILoginDayItem item, MonthLoginAwardDataCell cell) => item.Init(cell.Days, cell.Awd, cell.State, cell.Base));
        BtnGet.SceneNode.SetActive(Visits.HasMonthLoginAwardCanGet);
    }

    [Control] private void OnClickGet() => Visits.ReqGetMLAAward();
}

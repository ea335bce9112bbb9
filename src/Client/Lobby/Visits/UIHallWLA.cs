using System.Globalization;

namespace Skirmish.Client;

/// <summary>Awards for the login days of the current week. One press claims all that are available.</summary>
[ResourceConfig("UI/Hall/Rewards/UIHallWLA")]
public sealed class UIHallWLA : PrefabInstance<UIHallWLA>
{
    public RowList Items;
    public Label TxtTime;
    public Label Tips;
    public Button BtnGet;

    private static ContinuedLoginMgr Visits => ContinuedLoginMgr.Instance;

    protected override void OnAwake()
    {
        Tips.Text = $"{Texts.Get("WLA_Tips_0")} {Texts.Get("WLA_Tips_1")}";
        this.Watch(RefreshUI, Visits.WLADataChg);
    }

    private void RefreshUI()
    {
        TxtTime.Text = $"{Format(Visits.WLAStartDate)} - {Format(Visits.WLAEndDate.AddSeconds(-1))}";
        Items.Fill(Visits.WLAAwards, (UILoginDayItem item, WeekLoginAwardDataCell cell) => item.Init(cell.Days, cell.Awd, cell.State));
        BtnGet.SceneNode.SetActive(Visits.HasWeekLoginAwardCanGet);
    }

    private static string Format(DateTime date) => date.ToString("yyyy.MM.dd", CultureInfo.InvariantCulture);

    [Control] private void OnClickGet() => Visits.ReqGetWLAAward();
}

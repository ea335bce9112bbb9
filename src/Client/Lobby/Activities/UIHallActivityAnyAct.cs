namespace Skirmish.Client;

/// <summary>The details of an activity, with its tasks or exchanges.</summary>
public sealed class UIHallActivityAnyAct : Component
{
    // Activities that last longer are shown as permanent.
    private const int PermanentDays = 1000;

    public Label TxtTitle;
    public Label TxtDes;
    public Label TxtTime;
    public ScrollView Scroll;
    public RowList Pictures;
    public RowList Tasks;
    public RowList Exchanges;

    public void Set(ActivityData activity)
    {
        TxtTitle.Text = activity.Title;
        TxtDes.Text = activity.Des;
        TxtTime.Text = activity.BaseData?.EndTime is null or "" ? ""
            : (activity.ActiveEndDate - activity.ActiveStartDate).TotalDays >= PermanentDays
            ? Texts.Get("ActNotice_ActTimeForever")
            : activity.IsExpired ? Texts.Get("ActNotice_Ended", activity.ActiveTimeText)
            : activity.ActiveTimeText;

        Pictures.Fill(activity.GetAllSkipData(), (UIActSkipItem row, ActivityPicSkipData skip) => row.Init(skip));
        var isExchange = activity.BaseData?.Tab == (uint)ActivityTab.Exchange;
        Tasks.Fill(
            isExchange ? [] : activity.Tasks.OrderBy(task => task.State).ThenBy(task => task.ID),
            (UIActivityTaskItem row, ActivityTaskData task) => row.Init(activity, task));
        Exchanges.Fill(
            isExchange ? activity.GetExchanges().OrderBy(task => task.IsUsedUp) : [],
            (ActExchanageItem row, ActivityTaskData task) => row.Init(activity, task));
    }
}

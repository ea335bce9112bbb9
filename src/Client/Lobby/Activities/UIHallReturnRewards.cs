namespace Skirmish.Client;

/// <summary>Awards for a player who returns after a long absence.</summary>
[ResourceConfig("UI/Hall/Activity/UIHallReturnRewards")]
public sealed class UIHallReturnRewards : UIMenu<UIHallReturnRewards>
{
    public Label DeadLine;
    public RowList Tasks;

    protected override void Initialize()
    {
        DeadLine.Text = Texts.Get("SpcAct_Remain", $"{ReturnRewardsMgr.Instance.LeaveDays} {Texts.Get("Common_Day")}");
        this.Watch(Refresh, ActivityMgr.Instance.DataChgDlg);
    }

    private void Refresh()
    {
        if (ReturnRewardsMgr.Instance.GetReturnActivityData().FirstOrDefault() is { } activity)
            Tasks.Fill(activity.Tasks, (UIActivityTaskItem row, ActivityTaskData task) => row.Init(activity, task));
    }
}

namespace Skirmish.Client;

/// <summary>Awards for the total number of login days.</summary>
[ResourceConfig("UI/Hall/Rewards/UIHallContinuedLogin")]
public sealed class UIHallContinuedLogin : PrefabInstance<UIHallContinuedLogin>
{
    public Label TxtDays;
    public ScrollViewFiller RowFiller;

    private static ContinuedLoginMgr Visits => ContinuedLoginMgr.Instance;

    protected override void OnAwake() => this.Watch(RefreshUI, Visits.DaysChangeDlg, Visits.DataChangeDlg);

    private void RefreshUI()
    {
        TxtDays.Text = $"{Visits.CLDays}";
        RowFiller.Fill(Enumerable.Range(0, Visits.CLCount).Select(index => Visits.GetCLDataByIdx(index)!));
    }
}

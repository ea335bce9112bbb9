namespace Skirmish.Client;

/// <summary>Rewards for coming back on so many days in all.</summary>
[ResourceConfig("UI/Hall/Rewards/UIHallContinuedLogin")]
public sealed class UIHallContinuedLogin : PrefabInstance<UIHallContinuedLogin>
{
    public Label TxtDays;
    public ScrollViewFiller RowFiller;

    private static ContinuedLoginMgr Mgr => ContinuedLoginMgr.Instance;

    protected override void OnAwake() => this.Watch(RefreshUI, Mgr.DaysChangeDlg, Mgr.DataChangeDlg);

    private void RefreshUI()
    {
        TxtDays.Text = $"{Mgr.CLDays}";
        RowFiller.ItemsParams = Enumerable.Range(0, Mgr.CLCount).Select(Mgr.GetCLDataByIdx).ToList();
        RowFiller.RefreshItems();
    }
}

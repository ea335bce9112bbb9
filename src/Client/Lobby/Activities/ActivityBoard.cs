namespace Skirmish.Client;

/// <summary>A list of activities, with the details of the selected one.</summary>
public abstract class ActivityBoard<T> : PrefabInstance<T>, IPage where T : ActivityBoard<T>
{
    public RowList Buttons;
    public UIHallActivityAnyAct Page;
    public SceneNode ObjEmpty;

    private uint _current;

    private static ActivityMgr Activities => ActivityMgr.Instance;

    /// <summary>Opens the first activity of a tab.</summary>
    public void Open(object arg)
    {
        if (Entries().Find(activity => activity.BaseData!.Tab == (int)arg) is { } activity)
            Select(activity);
    }

    // The bag contains the items that players exchange.
    protected override void OnAwake() =>
        this.Watch(Refresh, Activities.DataChgDlg, Activities.ActItemStateChgDlg, BagDataMgr.Instance.DataChangeDlg);

    protected abstract List<ActivityData> Entries();

    private void Refresh()
    {
        var entries = Entries();
        var selected = entries.Find(activity => activity.Id == _current) ?? entries.FirstOrDefault();
        if (selected != null)
            Activities.MarkViewed(selected);
        Buttons.Fill(entries, (UIActivityItem button, ActivityData activity) => button.Init(activity, activity == selected, Select));
        ObjEmpty.SetActive(selected == null);
        Page.SceneNode.SetActive(selected != null);
        if (selected != null)
            Page.Set(selected);
    }

    private void Select(ActivityData activity)
    {
        _current = activity.Id;
        Page.Scroll.ScrollToStart();
        Refresh();
    }
}

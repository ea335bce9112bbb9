namespace Skirmish.Client;

/// <summary>What the house has to say: titles in a column, and beside them the notice that is read.</summary>
[ResourceConfig("UI/Hall/Activity/UIHallNotices")]
public sealed class UIHallNotices : PrefabInstance<UIHallNotices>
{
    public RowList Items;
    public Label Title;
    public Label Content;

    /// <summary>Where the notice leads, if it has a link.</summary>
    public Button ObjHyper;
    public Label TxtHyper;

    private uint _openId;
    private string _hyperUrl = "";

    private static NoticeManager Mgr => NoticeManager.Instance;

    protected override void OnAwake() => this.Watch(Refresh, Mgr.DataChgDlg);

    private void Refresh()
    {
        if ((Mgr.Notices.Find(notice => notice.Id == _openId) ?? Mgr.Notices.FirstOrDefault()) is not { } open)
            return;
        Mgr.SetRead(open);
        Title.Text = open.Title;
        Content.Text = Utility.GetUrl(open.Content, out _hyperUrl, out var label, remove: true);
        TxtHyper.Text = label;
        ObjHyper.SceneNode.SetActive(_hyperUrl != "");
        Items.Fill(Mgr.Notices, (UINoticeItem row, NoticeData notice) => row.Init(notice, selected: notice == open, () => Choose(notice)));
    }

    private void Choose(NoticeData notice)
    {
        _openId = notice.Id;
        Refresh();
    }

    [Control] private void OnClickHyper() => Browser.Open(_hyperUrl);
}

namespace Skirmish.Client;

/// <summary>What the town has to say: titles at the left, and the notice that is chosen.</summary>
[ResourceConfig("UI/Hall/UINotice")]
public sealed class UINotice : UIMenu<UINotice>
{
    public RowList Items;
    public Label Title;
    public Label Content;

    /// <summary>Where the notice leads, if it has a link.</summary>
    public Button ObjHyper;
    public Label TxtHyper;

    private IReadOnlyList<NoticeData> _datas = [];
    private int _index;
    private bool _needQuit;
    private string _hyperUrl = "";

    /// <param name="needQuit">Nobody plays on after this: the game ends with it.</param>
    public static void Show(IReadOnlyList<NoticeData> datas, bool needQuit = false)
    {
        if (datas.Count == 0)
            return;
        var board = ShowPopup();
        (board._datas, board._needQuit) = (datas, needQuit);
        board.Choose(0);
    }

    protected override void Uninitialize()
    {
        if (_needQuit)
            Display.Window?.Close();
        base.Uninitialize();
    }

    [Control]
    private void OnClickHyper() => Browser.Open(_hyperUrl);

    /// <summary>The next one, and after the last one the end.</summary>
    [Control]
    private void ShowNext()
    {
        if (_index + 1 < _datas.Count)
            Choose(_index + 1);
        else
            Close();
    }

    private void Choose(int index)
    {
        _index = index;
        var notice = _datas[index];
        NoticeManager.Instance.SetRead(notice);
        Title.Text = notice.Title;
        Content.Text = Utility.GetUrl(notice.Content, out _hyperUrl, out var label, remove: true);
        TxtHyper.Text = label;
        ObjHyper.SceneNode.SetActive(_hyperUrl != "");
        Items.Fill(_datas.Index(), (UINoticeItem row, (int Index, NoticeData Notice) entry) =>
            row.Init(entry.Notice, selected: entry.Index == _index, () => Choose(entry.Index)));
    }
}

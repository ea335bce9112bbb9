namespace Skirmish.Client;

/// <summary>A list of news titles, with the text of the selected one.</summary>
public sealed class NewsSheet : Component
{
    public RowList Items;
    public Label Title;
    public LinkedText Text;

    private IReadOnlyList<NoticeData> _notices = [];
    private uint _openId;

    /// <summary>Keeps the selected item if it is still in the list. Otherwise selects an unread one.</summary>
    public void Show(IReadOnlyList<NoticeData> notices)
    {
        _notices = notices;
        if (notices.MaxBy(notice => (notice.Id == _openId, !NoticeManager.IsRead(notice))) is { } selected)
            Open(selected);
    }

    /// <summary>Opens the next item. Returns false after the last one.</summary>
    public bool OpenNext()
    {
        if (_notices.SkipWhile(notice => notice.Id != _openId).ElementAtOrDefault(1) is not { } next)
            return false;
        Open(next);
        return true;
    }

    private void Open(NoticeData selected)
    {
        _openId = selected.Id;
        NoticeManager.Instance.SetRead(selected);
        Title.Text = selected.Title;
        Text.Show(selected.Content);
        Items.Fill(_notices, (UINoticeItem row, NoticeData notice) => row.Init(notice, selected: notice == selected, () => Open(notice)));
    }
}

namespace Skirmish.Client;

/// <summary>The town's news: their titles in a column, and beside them what is read.</summary>
public sealed class NewsSheet : Component
{
    public RowList Items;
    public Label Title;
    public LinkedText Text;

    private IReadOnlyList<NoticeData> _notices = [];
    private uint _openId;

    /// <summary>What is open stays open if it is still in the list. Otherwise what he has not read yet comes first.</summary>
    public void Show(IReadOnlyList<NoticeData> notices)
    {
        _notices = notices;
        if (notices.MaxBy(notice => (notice.Id == _openId, !NoticeManager.IsRead(notice))) is { } open)
            Open(open);
    }

    /// <summary>False after the last one.</summary>
    public bool OpenNext()
    {
        if (_notices.SkipWhile(notice => notice.Id != _openId).ElementAtOrDefault(1) is not { } next)
            return false;
        Open(next);
        return true;
    }

    private void Open(NoticeData open)
    {
        _openId = open.Id;
        NoticeManager.Instance.SetRead(open);
        Title.Text = open.Title;
        Text.Show(open.Content);
        Items.Fill(_notices, (UINoticeItem row, NoticeData notice) => row.Init(notice, selected: notice == open, () => Open(notice)));
    }
}

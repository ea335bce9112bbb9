namespace Skirmish.Client;

/// <summary>A post in a list. Long texts are truncated, and only the first comments are shown.</summary>
public sealed class UIMomentsStateItem : Component
{
    private const int SimpleTextMaxLine = 5;

    public PlayerView Author;
    public Label TxtDate;
    public Label TxtContent;
    public PostParts Parts;
    public RowList Messages;

    private MomentsDataCell _data;
    private Action<MomentsDataCell> _open;

    public void Show(MomentsDataCell data, Action<MomentsDataCell> open)
    {
        (_data, _open) = (data, open);
        Author.Show(data.Owner);
        var date = ServerClock.Instance.GetShortTimeString(data.Pubdate);
        TxtDate.Text = data.TagTipoff ? Texts.Get("Mom_Reported", date) : date;
        TxtContent.SceneNode.SetActive(data.TextContent != "");
        TxtContent.Text = data.TextContent;
        CutText();
        Parts.Show(data);
        var messages = data.MsgSimpleList;
        Messages.SceneNode.SetActive(messages.Count > 0);
        Messages.Fill(messages, (UIMomentsMessageItem row, MomentsMessage message) => row.Show(message));
    }

    protected override void OnUpdate() => MomentsMgr.Instance.RequestIfOutdated(_data.Number);

    private void CutText()
    {
        Arrangement.Run(SceneNode);
        // Some characters make room for the dots.
        if (TxtContent.Layout.Lines is { Count: > SimpleTextMaxLine } lines)
            TxtContent.Text = TxtContent.Text[..Math.Max(0, lines[SimpleTextMaxLine].First - 4)].TrimEnd() + " …";
    }

    [Control]
    private void OnHeld() => Parts.OnClickReport();

    [Control]
    private void OnPointClick() => _open(_data);
}

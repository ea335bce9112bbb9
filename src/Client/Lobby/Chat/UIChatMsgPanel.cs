namespace Skirmish.Client;

/// <summary>A list of chat messages: the player's own on the right, others on the left, with the time after longer pauses.</summary>
public sealed class UIChatMsgPanel : Component
{
    private const long MinPauseTicks = 5 * TimeSpan.TicksPerMinute;

    public MeasuredList List;

    /// <summary>Shown if new messages have arrived below the visible part.</summary>
    public SceneNode ObjUnread;
    public Label TxtUnread;

    private ChatMsgItem[] _lines = [];
    private int _unread;

    /// <param name="timed">True if the messages have a server time.</param>
    public void Show(IEnumerable<ChatMsgItem> lines, bool timed)
    {
        var last = _lines.LastOrDefault();
        _lines = [.. lines];
        List.Fill(timed ? WithPauses(_lines) : _lines.Select(line => (line, 0L)),
            (UIChatMsgItem row, (ChatMsgItem Line, long Time) entry) => row.Show(entry.Line, entry.Time));

        // Scrolls to the end if the conversation has changed, or the player has sent a message.
        var known = Array.LastIndexOf(_lines, last);
        if (known < 0 || (known < _lines.Length - 1 && _lines[^1].UserId == SelfPlayerInfo.Instance.UserId))
            List.JumpTo(_lines.Length);
        else
            _unread += _lines.Length - 1 - known;
    }

    protected override void OnUpdate()
    {
        _unread = Math.Min(_unread, _lines.Length - List.EndIdx);
        ObjUnread.SetActive(_unread > 0);
        if (_unread > 0)
            TxtUnread.Text = Texts.Get("Chat_W_Unread", _unread);
    }

    private static IEnumerable<(ChatMsgItem Line, long Time)> WithPauses(IEnumerable<ChatMsgItem> lines)
    {
        var last = 0L;
        foreach (var line in lines)
        {
            yield return (line, line.Time - last > MinPauseTicks ? line.Time : 0);
            last = line.Time;
        }
    }

    [Control]
    private void OnClickUnread() => List.JumpTo(_lines.Length);
}

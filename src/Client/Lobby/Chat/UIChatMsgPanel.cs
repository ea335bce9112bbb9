namespace Skirmish.Client;

/// <summary>A list of chat messages: the player's own on the right, others on the left, with the time after longer pauses.</summary>
public sealed class UIChatMsgPanel : Component
{
    private const long MinPauseTicks = 5 * TimeSpan.TicksPerMinute;

    public MeasuredList List;

    /// <summary>Shown if new messages have arrived below the visible part.</summary>
    public SceneNode ObjUnread;
    public Label TxtUnread;

    private ChatMsgItem[] _messages = [];
    private int _unread;

    /// <param name="timed">True if the messages have a server time.</param>
    public void Show(IEnumerable<ChatMsgItem> messages, bool timed)
    {
        var last = _messages.LastOrDefault();
        _messages = [.. messages];
        List.Fill(timed ? AddTimes(_messages) : _messages.Select(message => (message, 0L)),
            (UIChatMsgItem row, (ChatMsgItem Message, long Time) entry) => row.Show(entry.Message, entry.Time));

        // Scrolls to the end if the conversation has changed, or the player has sent a message.
        var lastIndex = Array.LastIndexOf(_messages, last);
        if (lastIndex < 0 || (lastIndex < _messages.Length - 1 && _messages[^1].UserId == SelfPlayerInfo.Instance.UserId))
            List.JumpTo(_messages.Length);
        else
            _unread += _messages.Length - 1 - lastIndex;
    }

    protected override void OnUpdate()
    {
        _unread = Math.Min(_unread, _messages.Length - List.EndIdx);
        ObjUnread.SetActive(_unread > 0);
        if (_unread > 0)
            TxtUnread.Text = Texts.Get("Chat_W_Unread", _unread);
    }

    // Adds the time to messages after a longer pause, and 0 to the others.
    private static IEnumerable<(ChatMsgItem Message, long Time)> AddTimes(IEnumerable<ChatMsgItem> messages)
    {
        var last = 0L;
        foreach (var message in messages)
        {
            yield return (message, message.Time - last > MinPauseTicks ? message.Time : 0);
            last = message.Time;
        }
    }

    [Control]
    private void OnClickUnread() => List.JumpTo(_messages.Length);
}

namespace Skirmish.Client;

/// <summary>The latest messages of the world chat. They fade out after some seconds.</summary>
public sealed class UIHallMainLastWorldChat : Component
{
    private const float FadeSeconds = 0.25f;

    /// <summary>One label per message, the newest at the bottom.</summary>
    public Label[] Txts;
    public CanvasGroup Rows;

    /// <summary>Seconds that a message is shown.</summary>
    public float ShowTime = 5;

    private readonly List<ChatMsgItem> _messages = [];

    /// <summary>True while messages are visible and can be pressed.</summary>
    public bool IsShowWorldChat { get; private set; }

    protected override void OnCreate() => this.Listen(ChatMgr.Instance.WorldChatMsgDlg, OnNewWorldMsg);

    // Messages that arrived while this was hidden are shown if they are recent.
    protected override void OnEnable()
    {
        _messages.Clear();
        _messages.AddRange(ChatMgr.Instance.GetLastWorldMsg(Txts.Length));
        IsShowWorldChat = Rows.Touch = false;
        Rows.Alpha = 0;
        ShowMessages();
    }

    protected override void OnUpdate()
    {
        // The last message stays until the whole list fades out.
        while (_messages.Count > 1 && !IsFresh(_messages[0]))
        {
            _messages.RemoveAt(0);
            ShowMessages();
        }

        var isShown = _messages.Count > 0 && IsFresh(_messages[^1]);
        if (isShown == IsShowWorldChat)
            return;
        IsShowWorldChat = Rows.Touch = isShown;
        Tween.Kill(Rows);
        Tween.To(Rows, () => Rows.Alpha, alpha => Rows.Alpha = alpha, isShown ? 1 : 0, FadeSeconds);
    }

    [Control]
    private void OnClickMessage() => UIChat.Show(eChatClassType.World);

    private bool IsFresh(in ChatMsgItem message) => Clock.RealTime - message.Time <= ShowTime;

    private void OnNewWorldMsg(ChatMsgItem message)
    {
        _messages.Add(message);
        if (_messages.Count > Txts.Length)
            _messages.RemoveAt(0);
        ShowMessages();
    }

    private void ShowMessages()
    {
        for (var i = 0; i < Txts.Length; i++)
        {
            var isUsed = i < _messages.Count;
            Txts[i].SceneNode.Parent!.SetActive(isUsed);
            if (isUsed)
                Txts[i].Text = $"{_messages[i].Nickname}: {_messages[i].Msg}";
        }
    }
}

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

    private readonly List<ChatMsgItem> _lines = [];

    /// <summary>True while messages are visible and can be pressed.</summary>
    public bool IsShowWorldChat { get; private set; }

    protected override void OnCreate() => this.Listen(ChatMgr.Instance.WorldChatMsgDlg, OnNewWorldMsg);

    // Messages that arrived while this was hidden are shown if they are recent.
    protected override void OnEnable()
    {
        _lines.Clear();
        _lines.AddRange(ChatMgr.Instance.GetLastWorldMsg(Txts.Length));
        IsShowWorldChat = Rows.Touch = false;
        Rows.Alpha = 0;
        ShowLines();
    }

    protected override void OnUpdate()
    {
        // The last message stays until the whole list fades out.
        while (_lines.Count > 1 && !IsFresh(_lines[0]))
        {
            _lines.RemoveAt(0);
            ShowLines();
        }

        var isShown = _lines.Count > 0 && IsFresh(_lines[^1]);
        if (isShown == IsShowWorldChat)
            return;
        IsShowWorldChat = Rows.Touch = isShown;
        Tween.Kill(Rows);
        Tween.To(Rows, () => Rows.Alpha, alpha => Rows.Alpha = alpha, isShown ? 1 : 0, FadeSeconds);
    }

    private bool IsFresh(in ChatMsgItem line) => Clock.RealTime - line.Time <= ShowTime;

    private void OnNewWorldMsg(ChatMsgItem line)
    {
        _lines.Add(line);
        if (_lines.Count > Txts.Length)
            _lines.RemoveAt(0);
        ShowLines();
    }

    private void ShowLines()
    {
        for (var i = 0; i < Txts.Length; i++)
        {
            var isUsed = i < _lines.Count;
            Txts[i].SceneNode.Parent!.SetActive(isUsed);
            if (isUsed)
                Txts[i].Text = $"{_lines[i].Nickname}: {_lines[i].Msg}";
        }
    }
}

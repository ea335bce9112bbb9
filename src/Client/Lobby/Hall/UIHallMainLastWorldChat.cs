namespace Skirmish.Client;

/// <summary>The latest lines of the world chat. They fade after some seconds.</summary>
public sealed class UIHallMainLastWorldChat : Component
{
    private const float FadeTime = 0.25f;

    /// <summary>A row for each of the last lines, the newest below.</summary>
    public Label[] Txts;
    public CanvasGroup Rows;

    /// <summary>Seconds that a line stays.</summary>
    public float ShowTime = 5;

    private readonly List<ChatMsgItem> _lines = [];

    /// <summary>It is there, and may be pressed.</summary>
    public bool IsShowWorldChat { get; private set; }

    protected override void OnCreate() => this.Listen(ChatMgr.Instance.WorldChatMsgDlg, OnNewWorldMsg);

    // What was said while the player was elsewhere shows if it is still fresh.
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
        // The last words leave together with everything.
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
        Tween.To(Rows, () => Rows.Alpha, alpha => Rows.Alpha = alpha, isShown ? 1 : 0, FadeTime);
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

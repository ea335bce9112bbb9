namespace Skirmish.Client;

/// <summary>A chat message. The width of its bubble depends on the text.</summary>
public sealed class UIChatMsgItem : Component
{
    private static readonly Color Golden = Color.Lerp(Theme.Card, Theme.Own, 0.4f);

    public Label Time;

    /// <summary>Text of notifications, which have no sender.</summary>
    public Label News;
    public SceneNode Other;
    public PlayerView Speaker;

    /// <summary>The background of the text. It is golden for players with a month card.</summary>
    public Image Bubble;
    public Label Words;
    public SceneNode Self;
    public Image OwnBubble;
    public Label OwnWords;

    public float MaxLineWidth = 320;

    /// <summary>Total horizontal padding of the bubble.</summary>
    public float BgBorderWidth = 32;

    /// <param name="time">Server time in ticks, shown above the message. 0 for none.</param>
    public void Show(in ChatMsgItem line, long time)
    {
        var isOwn = line.UserId == SelfPlayerInfo.Instance.UserId;
        Time.SceneNode.SetActive(time != 0);
        if (time != 0)
            Time.Text = ServerClock.Instance.GetTimeString(new DateTime(time));
        var isNews = line.MsgType != ChatMsgType.Default;
        News.SceneNode.SetActive(isNews);
        News.Text = isNews ? line.Msg : "";
        Self.SetActive(isOwn && !isNews);
        Other.SetActive(!isOwn && !isNews);
        if (isNews)
            return;
        if (!isOwn)
            Speaker.Show(line.UserId);
        SetText(isOwn ? OwnWords : Words, line.Msg);
    }

    // The sender's profile may arrive after the message.
    protected override void OnLateUpdate()
    {
        Bubble.Color = Speaker.HasMonthCard ? Golden : Theme.Card;
        OwnBubble.Color = SelfPlayerInfo.Instance.PlayerInfo.IsMonthCardUser ? Golden : Theme.Mine;
    }

    private void SetText(Label words, string text)
    {
        words.Text = text;
        var bubble = words.SceneNode.Parent!.Rectangle!;
        var width = MathF.Ceiling(Math.Min(MaxLineWidth, words.PreferredWidth));
        bubble.SizeDelta = bubble.SizeDelta with { X = width + BgBorderWidth };
    }

    [Control]
    private void OnClickInfo() => UIHallPlayerInfo.Show(Speaker.UserId);
}

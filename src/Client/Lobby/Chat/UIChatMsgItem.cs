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

    /// <param name="time">The server's local time in ticks, shown above the message. 0 for none.</param>
    public void Show(in ChatMsgItem message, long time)
    {
        var isOwn = message.UserId == SelfPlayerInfo.Instance.UserId;
        Time.SceneNode.SetActive(time != 0);
        if (time != 0)
            Time.Text = ServerClock.Instance.GetTimeString(new DateTime(time));
        var isNotification = message.MsgType != ChatMsgType.Default;
        News.SceneNode.SetActive(isNotification);
        News.Text = isNotification ? message.Msg : "";
        Self.SetActive(isOwn && !isNotification);
        Other.SetActive(!isOwn && !isNotification);
        if (isNotification)
            return;
        if (!isOwn)
            Speaker.Show(message.UserId);
        SetText(isOwn ? OwnWords : Words, message.Msg);
    }

    // The sender's profile may arrive after the message.
    protected override void OnLateUpdate()
    {
        Bubble.Color = Speaker.HasMonthCard ? Golden : Theme.Card;
        OwnBubble.Color = SelfPlayerInfo.Instance.PlayerInfo.IsMonthCardUser ? Golden : Theme.Mine;
    }

    private void SetText(Label label, string text)
    {
        label.Text = text;
        var bubble = label.SceneNode.Parent!.Rectangle!;
        var width = MathF.Ceiling(Math.Min(MaxLineWidth, label.PreferredWidth));
        bubble.SizeDelta = bubble.SizeDelta with { X = width + BgBorderWidth };
    }

    [Control]
    private void OnClickInfo() => UIHallPlayerInfo.Show(Speaker.UserId);
}

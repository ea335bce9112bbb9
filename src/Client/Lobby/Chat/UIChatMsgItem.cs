namespace Skirmish.Client;

/// <summary>A message, in a bubble as wide as its text.</summary>
public sealed class UIChatMsgItem : Component
{
    private static readonly Color Golden = Color.Lerp(Theme.Card, Theme.Own, 0.4f);

    public Label Time;

    /// <summary>For news, which nobody has written.</summary>
    public Label News;
    public SceneNode Other;
    public PlayerView Speaker;

    /// <summary>His words lie on it. It is golden for whoever has a month card.</summary>
    public Image Bubble;
    public Label Words;
    public SceneNode Self;
    public Image OwnBubble;
    public Label OwnWords;

    public float MaxLineWidth = 320;

    /// <summary>Between the words and the bubble's sides.</summary>
    public float BgBorderWidth = 32;

    /// <param name="time">The server's date in ticks, to be shown above; 0 for none.</param>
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
        Say(isOwn ? OwnWords : Words, line.Msg);
    }

    // Who he is may be told later than what he said.
    protected override void OnLateUpdate()
    {
        Bubble.Color = Speaker.HasMonthCard ? Golden : Theme.Card;
        OwnBubble.Color = SelfPlayerInfo.Instance.PlayerInfo.IsMonthCardUser ? Golden : Theme.Mine;
    }

    private void Say(Label words, string text)
    {
        words.Text = text;
        var bubble = words.SceneNode.Parent!.Rectangle!;
        var width = MathF.Ceiling(Math.Min(MaxLineWidth, words.PreferredWidth));
        bubble.SizeDelta = bubble.SizeDelta with { X = width + BgBorderWidth };
    }

    [Control]
    private void OnClickInfo() => UIHallPlayerInfo.Show(Speaker.UserId);
}

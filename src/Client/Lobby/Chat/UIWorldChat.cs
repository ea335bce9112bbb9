namespace Skirmish.Client;

/// <summary>The world chat, which all players can read. Messages are rate-limited.</summary>
[ResourceConfig("UI/Hall/UIWorldChat")]
public sealed class UIWorldChat : Component
{
    private const uint MaxLength = 33;

    public UIChatMsgPanel ChatPanel;
    public MessageInput IFChat;
    public Button BtnSend;
    public Label TxtSend;
    public SceneNode Quiet;

    private static ChatMgr Chat => ChatMgr.Instance;

    protected override void OnCreate()
    {
        IFChat.Limit = MaxLength;
        IFChat.MaySend = MaySend;
        IFChat.Sent.Add(Send);
        this.Watch(Refresh, Chat.WorldChatMsgDlg);
    }

    protected override void OnUpdate()
    {
        var remaining = Chat.RemainWorldTime;
        IFChat.Input.Interactable = BtnSend.Interactable = remaining < 1;
        TxtSend.Text = remaining < 1 ? Texts.Get("Chat_Send") : Texts.Get("Chat_Time", remaining);
    }

    private void Refresh()
    {
        ChatPanel.Show(Enumerable.Range(0, Chat.WorldChatCnt).Select(Chat.GetWorldChatByIdx), timed: false);
        Quiet.SetActive(Chat.WorldChatCnt == 0);
    }

    private static bool MaySend()
    {
        if (SelfPlayerInfo.Instance.PlayerInfo.Level >= Chat.WorldChatLvLimit)
            return Chat.RemainWorldTime == 0;
        UIPopupTips.Show(Texts.Get("Chat_World_Lv_Limit", Chat.WorldChatLvLimit));
        return false;
    }

    private void Send(string text)
    {
        // The setter expects the time of the message, and the getter returns the seconds until the next one. Rounded up, because 0 means
        // that there was no message.
        Chat.RemainWorldTime = (int)Math.Ceiling(Clock.RealTime);
        Chat.ReqSendWorldChat(text, isSent =>
        {
            if (isSent)
                return;
            Chat.RemainWorldTime = 0;
            IFChat.Restore(text);
        });
    }
}

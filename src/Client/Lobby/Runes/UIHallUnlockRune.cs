namespace Skirmish.Client;

/// <summary>Shows the charms unlocked by the player's league rank. In a team, the latest chat message is shown too.</summary>
[ResourceConfig("UI/Popup/UIHallUnlockRune")]
public sealed class UIHallUnlockRune : UIMenu<UIHallUnlockRune>
{
    private const float ChatInterval = 0.25f;
    private const int MaxLineLength = 40;

    public UIHallDanItem DanItem;
    public Label TxtChat;

    protected override void Initialize()
    {
        if (DanDataMgr.Instance.GetSelfDanData() is { } dan)
            DanItem.InitByDanData(dan);
        TxtChat.Text = "";
        if (SelfPlayerInfo.Instance.TeamInfo.PlayerIdList.Count > 1)
            Delay(ShowChat, 0, ChatInterval);
    }

    private void ShowChat()
    {
        if (SelfPlayerInfo.Instance.TeamInfo.ChatMsgList is not [.., var message])
            return;
        var text = $"{PlayerInfoManager.Instance.GetPlayerInfo(message.UserId).UserName}: {message.Msg}";
        TxtChat.Text = Utility.GetShortString(text, MaxLineLength)!;
    }
}

namespace Skirmish.Client;

/// <summary>The chat of the lobby, with a tab for each channel.</summary>
[ResourceConfig("UI/Hall/UIChat")]
public sealed class UIChat : UIMenu<UIChat>
{
    public PageHost Pages;

    public static void Show(eChatClassType cct) => ShowPopup().Pages.Show((int)cct);

    /// <summary>Opens the private chat with a player.</summary>
    public static void TalkTo(string userId)
    {
        ChatMgr.Instance.SetPrivateTalkTo(userId);
        Show(eChatClassType.Private);
    }

    protected override void Initialize()
    {
        // Blocks input to the hall behind it.
        SceneNode.GetBelow<Image>()!.Touch = true;
        if (!CorpsManager.IsOpen)
            Pages.Tabs.Hide((int)eChatClassType.Recruit);
        // Only selects the tab: its page opens in the next frame, unless another one is requested.
        if (ChatMgr.Instance.GetPrivateNewMsgCount() > 0)
            Pages.Tabs.CurIndex = (int)eChatClassType.Private;
        this.Watch(ShowTeamTab, SelfPlayerInfo.Instance.TeamInfo.InfoChangeCallback);
    }

    // The player's team may be dissolved while the chat is open.
    private void ShowTeamTab()
    {
        const int team = (int)eChatClassType.Team;
        var hasTeam = SelfPlayerInfo.Instance.TeamInfo.PlaceCount > 1;
        if (!hasTeam && Pages.Current == team)
            Pages.Show((int)eChatClassType.World);
        Pages.Tabs.Btns[team].SceneNode.SetActive(hasTeam);
    }

    protected override void Uninitialize() => UIFindPlayer.DestroyInstance();
}

namespace Skirmish.Client;

/// <summary>The chat between battles, with a tab for each channel.</summary>
[ResourceConfig("UI/Hall/UIChat")]
public sealed class UIChat : UIMenu<UIChat>
{
    public PageHost Pages;

    public static void Show(eChatClassType cct) => ShowPopup().Pages.Show((int)cct);

    /// <summary>Writes to somebody.</summary>
    public static void TalkTo(string userId)
    {
        ChatMgr.Instance.SetPrivateTalkTo(userId);
        Show(eChatClassType.Private);
    }

    protected override void Initialize()
    {
        // The hall behind its wall is not to be touched.
        SceneNode.GetBelow<Image>()!.Touch = true;
        if (!CorpsManager.IsOpen)
            Pages.Tabs.Hide((int)eChatClassType.Recruit);
        if (ChatMgr.Instance.GetPrivateNewMsgCount() > 0)
            Pages.Show((int)eChatClassType.Private);
        this.Watch(OfferTeam, SelfPlayerInfo.Instance.TeamInfo.InfoChangeCallback);
    }

    // His team may be gone while he reads.
    private void OfferTeam()
    {
        const int team = (int)eChatClassType.Team;
        var hasTeam = SelfPlayerInfo.Instance.TeamInfo.PlaceCount > 1;
        if (!hasTeam && Pages.Current == team)
            Pages.Show((int)eChatClassType.World);
        Pages.Tabs.Btns[team].SceneNode.SetActive(hasTeam);
    }

    protected override void Uninitialize() => UIFindPlayer.DestroyInstance();
}

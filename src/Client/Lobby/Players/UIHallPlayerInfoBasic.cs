namespace Skirmish.Client;

/// <summary>The part of the profile that is always visible: the player's data, and buttons to chat with, follow or block them.</summary>
public sealed class UIHallPlayerInfoBasic : Component
{
    public PlayerView Player;

    /// <summary>Shown for players with a month card.</summary>
    public SceneNode ObjVips;
    public Label UserId;
    public Label TxtCorps;
    public Label FollowCount;
    public Label FollowerCount;

    /// <summary>The player's status text. It can be edited in the player's own profile.</summary>
    public Label TxtSign;
    public InputField IFSign;

    /// <summary>Buttons for other players' profiles and for the player's own one.</summary>
    public SceneNode ObjOthers, ObjOwn;
    public Label TxtRelation;
    public Label TxtBlacklist;

    private PlayerInfo? _shown;

    // The last requested status text, so that it is not sent twice. Null if the server has accepted it.
    private string? _preSignReq;

    private static PlayerInfo Info => UIHallPlayerInfo.PlayerInfo;
    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static bool IsFollowed => Self.FollowList.Contains(Info.UserId);
    private static bool IsBlocked => Self.Blacklist.Contains(Info.UserId);

    protected override void OnCreate()
    {
        IFSign.Limit = (int)Tables.CommonCfgInfo.SignMsgMaxLen;
        IFSign.RemoveEmoji();
        IFSign.EndEdit.Add(OnSignEditEnd);
        this.Watch(Refresh, UIHallPlayerInfo.PlayerChange, Self.FollowListChangeCallback, Self.BlacklistChangeCallback);
    }

    private void Refresh()
    {
        Player.Show(Info);
        ObjVips.SetActive(Info.IsMonthCardUser);
        UserId.Text = Texts.Get("Find_Number", Info.UserId);
        TxtCorps.Text = Info.IsInCorps ? $"{Info.CorpsName} (ID:{Info.CorpsId})" : Texts.Get("Card_NoClan");
        FollowCount.Text = $"{Info.FollowCount}";
        FollowerCount.Text = $"{Info.FollowerCount}";
        TxtSign.Text = Info.Sign == "" ? Texts.Get("Sign_Empty") : Info.Sign;
        TxtSign.SceneNode.SetActive(!UIHallPlayerInfo.IsOwn);
        IFSign.SceneNode.SetActive(UIHallPlayerInfo.IsOwn);
        ObjOthers.SetActive(!UIHallPlayerInfo.IsOwn);
        ObjOwn.SetActive(UIHallPlayerInfo.IsOwn);
        TxtRelation.Text = Texts.Get(IsFollowed ? "Relation_Unfollow" : "Relation_Follow");
        TxtBlacklist.Text = Texts.Get(IsBlocked ? "PlayerInfo_12" : "PlayerInfo_11");

        // Keeps what the player is typing.
        if (_shown == Info)
            return;
        _shown = Info;
        _preSignReq = null;
        IFSign.Text = Info.Sign;
    }

    private void OnSignEditEnd(string text)
    {
        var sign = Util.ForOthers(text);
        if (!UIHallPlayerInfo.IsOwn || sign == Info.Sign || sign == _preSignReq)
            return;
        _preSignReq = sign;
        Self.ReqModifySign(sign, reply =>
        {
            if (reply == null || !this)
                return;
            (_preSignReq, IFSign.Text) = (null, reply.Content);
            UIPopupTips.ShowLocalized("Sign_Mod_Success");
        });
    }

    [Control]
    private void OnClickTalk()
    {
        var id = Info.UserId;
        UIHallPlayerInfo.DestroyInstance();
        if (HallPlayerInfoState.IsInstanceActive)
            HallState.GoBack();
        UIChat.TalkTo(id);
    }

    [Control]
    private void OnClickRelation()
    {
        if (IsFollowed)
            Relation.Unfollow(Info.UserId);
        else
            Self.ReqFollow(Info.UserId);
    }

    [Control]
    private void OnClickBlacklist()
    {
        if (IsBlocked)
            Relation.Unblock(Info.UserId);
        else
            Self.ReqAddToBlacklist(Info.UserId);
    }

    [Control]
    private void OnClickCorps()
    {
        if (Info.IsInCorps)
            UIHallCorpsSearch.Show(Info.CorpsId);
    }

    [Control]
    private void OnClickCopy()
    {
        Clipboard.Text = Info.UserId;
        UIPopupTips.ShowLocalized("CopySuccess");
    }

    [Control]
    private void OnClickPortrait() => UIChangePortrait.ShowPopup();

    [Control]
    private void OnClickUserName() => UIModifyUserName.ShowPopup();
}

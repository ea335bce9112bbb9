namespace Skirmish.Client;

/// <summary>A player in the friends screen, with the possible actions.</summary>
public sealed class UIFriendsItem : Component
{
    public PlayerView Player;
    public SceneNode BtnTalk;
    public SceneNode BtnFollow;
    public SceneNode BtnUnfollow;
    public SceneNode BtnForgive;

    /// <summary>Shown if the friend asks for pieces of a charm and the player has some.</summary>
    public SceneNode BtnGive;
    public Image ImgGive;

    /// <summary>Shown for a new follower.</summary>
    public SceneNode ObjNewState;

    private bool _isFriend;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    private string Id => Player.UserId;

    private RuneData? RequestedRune => GetRequestedRune(Id);

    /// <summary>The charm that a friend asks for. Null if the friend needs no more pieces, or the player has none.</summary>
    public static RuneData? GetRequestedRune(string userId) =>
        PlayerInfoManager.Instance.GetPlayerInfo(userId) is var friend && friend.RuneGotCount < friend.RuneMaxCount
        && RuneDataMgr.Instance.GetRuneDataById(friend.BlagRuneId) is { ChipCount: > 0 } rune ? rune : null;

    public void Show(string userId, eFriendsPage page)
    {
        Player.Show(userId);
        _isFriend = page == eFriendsPage.Mutual;
        var isIgnored = page == eFriendsPage.Blacklist;
        var isFollowed = Self.FollowList.Contains(userId);
        BtnForgive.SetActive(isIgnored);
        BtnTalk.SetActive(!isIgnored && isFollowed);
        BtnFollow.SetActive(!isIgnored && !isFollowed);
        BtnUnfollow.SetActive(page is eFriendsPage.Mutual or eFriendsPage.Follow);
        ObjNewState.SetActive(page == eFriendsPage.Follower && Self.NewFollowerList.Contains(userId));
    }

    // The friend's request may arrive after their profile.
    protected override void OnLateUpdate()
    {
        var rune = _isFriend ? RequestedRune : null;
        BtnGive.SetActive(rune != null);
        if (rune != null)
            ImgGive.Sprite = IconSpriteManager.Get(IconSpriteType.RuneIcon, rune.ID);
    }

    [Control]
    private void OnClick()
    {
        if (Self.NewFollowerList.Remove(Id))
            Self.NotifyNewFollowerState();
        UIHallPlayerInfo.Show(Id);
    }

    [Control]
    private void OnClickTalk() => UIChat.TalkTo(Id);

    [Control]
    private void OnClickGive()
    {
        if (RequestedRune is not { } rune)
            return;
        RuneDataMgr.Instance.ReqGiveRune(Id, rune.ID, reply =>
        {
            if (reply != null)
                UIPopupTips.Show(Texts.Get("Rune_Give_Success", rune.Name, "X1"));
        });
    }

    [Control]
    private void OnClickFollow() => Self.ReqFollow(Id);

    [Control]
    private void OnClickUnfollow() => Relation.Unfollow(Id);

    [Control]
    private void OnClickForgive() => Relation.Unblock(Id);
}

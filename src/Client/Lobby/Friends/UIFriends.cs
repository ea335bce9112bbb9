namespace Skirmish.Client;

/// <summary>The friends screen: friends, followed players, followers and the blacklist.</summary>
[ResourceConfig("UI/Hall/UIFriends")]
public sealed class UIFriends : HallScreen<UIFriends>
{
    // Seconds between status requests.
    private const float StatusInterval = 3;

    // Seconds between requests for the next page of followers.
    private const double FollowerInterval = 0.4;

    public TabButtonGroup Tab;
    public MeasuredList SVF;
    public SceneNode Empty;
    public Label TxtEmptyTips;
    public Label TxtPrompt;

    private double _lastReqTime;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static PlayerInfoManager Players => PlayerInfoManager.Instance;

    private eFriendsPage Page => (eFriendsPage)Tab.CurIndex;

    /// <summary>
    /// The player ids of the current page. The first two pages list real players who are online before neighbours (players simulated
    /// by the server) and offline players. On the first page, friends to whom the player can give charm pieces come before all others.
    /// </summary>
    private List<string> Ids => Page switch
    {
        eFriendsPage.Mutual => [.. OnlineFirst(Self.MutualList).OrderByDescending(id => UIFriendsItem.GetRequestedRune(id) != null)],
        eFriendsPage.Follow => [.. OnlineFirst(Self.FollowList)],
        eFriendsPage.Follower => Self.FollowerList,
        _ => Self.Blacklist,
    };

    private bool HasLoaded => Page switch
    {
        eFriendsPage.Mutual or eFriendsPage.Follow => Self.HasFollowList,
        eFriendsPage.Follower => Self.PlayerInfo.FollowerCount == 0,
        _ => true,
    };

    private static IEnumerable<string> OnlineFirst(IEnumerable<string> ids) =>
        ids.OrderByDescending(id => Players.GetPlayerInfo(id).IsRealPlayerOnline);

    protected override void Initialize()
    {
        Tab.OnSwitch(() =>
        {
            Refresh();
            SVF.JumpTo(0);
            RequestStatuses();
        });
        this.Watch(Refresh, Self.FollowListChangeCallback, Self.MutualListChangeCallback, Self.FollowerListUpdateCallback,
            Self.NewFollowerChgDlg, Self.BlacklistChangeCallback, Players.PlayerStatusChgDlg);
        // Friends can ask for pieces of a charm.
        Self.MutualList.ForEach(Players.ReqPlayerRuneBlag);
        Delay(RequestStatuses, 0, StatusInterval);
    }

    protected override void Uninitialize()
    {
        Self.NewFriendsCount = 0;
        Self.NotifyNewFollowerState();
    }

    // The server sends the followers in pages.
    protected override void OnUpdate()
    {
        if (Self.FollowerList.Count >= Self.PlayerInfo.FollowerCount || Self.IsRequestFollowerList
            || Clock.RealTime - _lastReqTime < FollowerInterval)
            return;
        _lastReqTime = Clock.RealTime;
        Self.ReqFollowerList();
    }

    private void Refresh()
    {
        Self.UpdateFollowList();
        Self.UpdateMutualList();
        Self.UpdateFollowerList();
        Self.UpdateBlacklist();
        var ids = Ids;
        SVF.Fill(ids, (UIFriendsItem row, string id) => row.Show(id, Page));
        Empty.SetActive(ids.Count == 0 && HasLoaded);
        TxtEmptyTips.Text = Texts.Get($"Fri_{Page}_Empty");
        TxtPrompt.Text = Page switch
        {
            eFriendsPage.Mutual => Texts.Get("Fri_T_Each", Self.MutualList.Count),
            eFriendsPage.Follow => Texts.Get("Fri_T_Follow", Self.FollowList.Count, Self.MaxFollowCnt),
            eFriendsPage.Follower => Texts.Get("Fri_T_Fans", Self.PlayerInfo.FollowerCount),
            _ => Texts.Get("Fri_T_Blacklist", Self.Blacklist.Count, Self.BlacklistMaxCnt),
        };
    }

    // The visible players are requested each time. The requests for whole lists limit their own rate.
    private void RequestStatuses()
    {
        foreach (var row in SVF.SceneNode.GetAllBelow<UIFriendsItem>())
        {
            Players.ReqPlayerStatus(row.Player.UserId);
            if (Page == eFriendsPage.Mutual)
                Players.ReqPlayerRuneBlag(row.Player.UserId);
        }
        if (Page == eFriendsPage.Blacklist)
            Players.ReqAllBlacklistPlayerStatus();
        else
            Players.ReqAllFollowPlayerStatus();
    }

    [Control]
    private void OnClickFindPlayer() => UIFindPlayer.ShowPopup();
}

/// <summary>The pages of the friends screen, in tab order.</summary>
public enum eFriendsPage { Mutual, Follow, Follower, Blacklist }

public sealed class HallFriendsState : HallScreenState<HallFriendsState, UIFriends>;

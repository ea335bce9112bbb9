namespace Skirmish.Client;

/// <summary>Everybody the player has to do with: friends, those he follows, those who follow him, and those he ignores.</summary>
[ResourceConfig("UI/Hall/UIFriends")]
public sealed class UIFriends : HallScreen<UIFriends>
{
    // Seconds between two requests for everybody's status.
    private const float StatusInterval = 3;

    // Between two pages of followers.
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

    /// <summary>The one that is open. Friends whom the player can help come first, then people who are there, then neighbours.</summary>
    private List<string> Ids => Page switch
    {
        eFriendsPage.Mutual => [.. PresentFirst(Self.MutualList).OrderByDescending(id => UIFriendsItem.WishOf(id) != null)],
        eFriendsPage.Follow => [.. PresentFirst(Self.FollowList)],
        eFriendsPage.Follower => Self.FollowerList,
        _ => Self.Blacklist,
    };

    private static IEnumerable<string> PresentFirst(IEnumerable<string> ids) =>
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
        Self.MutualList.ForEach(Players.ReqPlayerRuneBlag);
        Delay(RequestStatuses, 0, StatusInterval);
    }

    protected override void Uninitialize()
    {
        Self.NewFriendsCount = 0;
        Self.NotifyNewFollowerState();
    }

    // The server tells followers a page at a time.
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
        Empty.SetActive(ids.Count == 0);
        TxtEmptyTips.Text = Texts.Get($"Fri_{Page}_Empty");
        TxtPrompt.Text = Page switch
        {
            eFriendsPage.Mutual => Texts.Get("Fri_T_Each", Self.MutualList.Count),
            eFriendsPage.Follow => Texts.Get("Fri_T_Follow", Self.FollowList.Count, Self.MaxFollowCnt),
            eFriendsPage.Follower => Texts.Get("Fri_T_Fans", Self.PlayerInfo.FollowerCount),
            _ => Texts.Get("Fri_T_Blacklist", Self.Blacklist.Count, Self.BlacklistMaxCnt),
        };
    }

    // Those in view often, all others now and then.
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

/// <summary>In the order of the tabs.</summary>
public enum eFriendsPage { Mutual, Follow, Follower, Blacklist }

public sealed class HallFriendsState : HallScreenState<HallFriendsState, UIFriends>;

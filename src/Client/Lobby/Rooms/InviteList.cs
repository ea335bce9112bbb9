namespace Skirmish.Client;

/// <summary>Whom the player could ask into his team; whoever is free comes first.</summary>
public sealed class InviteList : Component
{
    // Seconds between two looks at who is free.
    private const float Interval = 1;

    public ScrollViewFiller FriendItemFiller;
    public SceneNode TxtNoFollow;
    public SceneNode InviteAllBtn;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static HallTeamInfo Team => Self.TeamInfo;

    protected override void OnCreate() => this.Watch(Refresh, Self.FollowListChangeCallback, Team.InfoChangeCallback, PlayerInfoManager.Instance.PlayerStatusChgDlg);

    protected override void OnEnable() => Delay(Refresh, Interval, Interval);

    protected override void OnDisable() => CancelDelays();

    private static int PriorityOf(PlayerInfo player) => player.Status switch
    {
        Msg.PLAYERSTATUS.Hall => 4,
        Msg.PLAYERSTATUS.Team => 3,
        Msg.PLAYERSTATUS.Pvp => 2,
        Msg.PLAYERSTATUS.Offline => 0,
        _ => 1,
    };

    private void Refresh()
    {
        foreach (var player in Self.FollowList.Select(PlayerInfoManager.Instance.GetPlayerInfo).Where(player => player.IsStatusOutOfDate))
            PlayerInfoManager.Instance.ReqPlayerStatus(player.UserId);
        var players = Self.FollowList.Select(PlayerInfoManager.Instance.GetPlayerInfo).OrderByDescending(PriorityOf).ToList();
        FriendItemFiller.ItemsParams = players;
        FriendItemFiller.RefreshItems();
        TxtNoFollow.SetActive(players.Count == 0);
        InviteAllBtn.SetActive(players.Count > 0 && Team.CaptainId == Self.UserId);
    }

    [Control]
    private void OnClickInviteAll()
    {
        if (Self.MatchingInfo.IsMathcing)
            return;
        UIPopupTips.ShowLocalized(
            Team.IsTeamFull ? "InvitePrompt_01"
            : !Team.CanInviteAll ? "InviteFrequent"
            : Team.ReqInviteAllFriends() ? "AlreayInviteAll" : "NoInviteList");
    }
}

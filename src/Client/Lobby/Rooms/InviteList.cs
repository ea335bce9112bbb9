namespace Skirmish.Client;

/// <summary>
/// Whom the player could ask into his team: people he follows, or his clan. Friends who are there come first, then whoever is free.
/// </summary>
public sealed class InviteList : Component
{
    // Seconds between two requests for everybody's status.
    private const float Interval = 1;

    // The second tab.
    private const int Clan = 1;

    public ScrollViewFiller FriendItemFiller;
    public SceneNode TxtNoFollow;
    public SceneNode TxtNoCorps;
    public SceneNode InviteAllBtn;

    /// <summary>For whoever is in a clan.</summary>
    public TabButtonGroup Tabs;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static HallTeamInfo Team => Self.TeamInfo;

    private bool IsClan => Tabs.CurIndex == Clan && CorpsManager.Instance.IsInCorps;

    private IEnumerable<string> Ids =>
        (IsClan ? CorpsManager.Instance.MemberList.Select(member => member.Id).Where(id => id != Self.UserId) : Self.FollowList)
        .Except(Self.Blacklist);

    protected override void OnCreate()
    {
        Tabs.OnSwitch(() =>
        {
            FriendItemFiller.ScrollView.Offset = default;
            Refresh();
        });
        this.Watch(
            Refresh, Self.FollowListChangeCallback, Team.InfoChangeCallback, PlayerInfoManager.Instance.PlayerStatusChgDlg,
            CorpsManager.Instance.UpdateCallback);
    }

    protected override void OnEnable() => Delay(Refresh, Interval, Interval);

    protected override void OnDisable() => CancelDelays();

    private void Refresh()
    {
        var players = Ids.Select(PlayerInfoManager.Instance.GetPlayerInfo)
            .OrderByDescending(player => player.IsPersonHere)
            .ThenByDescending(player => player.Status.GetPriority())
            .ToList();
        foreach (var player in players.Where(player => player.IsStatusOutOfDate))
            PlayerInfoManager.Instance.ReqPlayerStatus(player.UserId);
        FriendItemFiller.Fill(players);
        Tabs.SceneNode.SetActive(CorpsManager.Instance.IsInCorps);
        TxtNoFollow.SetActive(players.Count == 0 && !IsClan);
        TxtNoCorps.SetActive(players.Count == 0 && IsClan);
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
            : Team.ReqInviteAllFriends(Ids) ? "AlreayInviteAll"
            : IsClan ? "NoCorpsInviteList" : "NoInviteList");
    }
}

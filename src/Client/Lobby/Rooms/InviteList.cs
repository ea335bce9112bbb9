namespace Skirmish.Client;

/// <summary>
/// The players who can be invited into the team: those whom the player follows, or clan members. Real players who are online come before
/// all others, and in both groups players who can be invited come first. Once the statuses have arrived, rows up to the last invitable
/// player keep their positions, so that a press does not hit another player. Players who become available later are added below.
/// </summary>
public sealed class InviteList : Component
{
    // Seconds between status requests.
    private const float StatusInterval = 1;

    private const int MaxOffered = 6;

    // Index of the clan tab.
    private const int ClanTab = 1;

    public ScrollViewFiller FriendItemFiller;
    public SceneNode TxtNoFollow;
    public SceneNode TxtNoCorps;
    public SceneNode InviteAllBtn;

    /// <summary>Shown only to clan members.</summary>
    public TabButtonGroup Tabs;

    private List<PlayerInfo> _fixedRows = [];
    private double _openTime;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static HallTeamInfo Team => Self.TeamInfo;

    private bool IsClan => Tabs.CurIndex == ClanTab && CorpsManager.Instance.IsInCorps;

    private IEnumerable<string> Ids =>
        (IsClan ? CorpsManager.Instance.MemberList.Select(member => member.Id).Where(id => id != Self.UserId) : Self.FollowList)
        .Except(Self.Blacklist);

    private IEnumerable<PlayerInfo> Players => Ids.Select(PlayerInfoManager.Instance.GetPlayerInfo)
        .OrderByDescending(player => player.IsRealPlayerOnline)
        .ThenByDescending(player => player.Status.GetPriority());

    /// <summary>Opens a menu with the first players who can be invited, next to a free place.</summary>
    public void Offer(Vector3 position)
    {
        var players = Players.Where(UIPlayerInviteItem.CanInvite).Take(MaxOffered).ToList();
        if (players.Count == 0)
        {
            UIPopupTips.ShowLocalized("NoInviteList");
            return;
        }
        var menu = UIPopupButtonMenu.Show(position);
        foreach (var player in players)
            menu.AddButton(Markup.Literal(player.UserName), () => UIPlayerInviteItem.Invite(player));
    }

    protected override void OnCreate()
    {
        Tabs.OnSwitch(() =>
        {
            FriendItemFiller.ScrollView.Offset = default;
            Open();
        });
        this.Watch(
            Refresh, Self.FollowListChangeCallback, Team.InfoChangeCallback, PlayerInfoManager.Instance.PlayerStatusChgDlg,
            CorpsManager.Instance.UpdateCallback);
    }

    protected override void OnEnable()
    {
        Open();
        Delay(Refresh, StatusInterval, StatusInterval);
    }

    protected override void OnDisable() => CancelDelays();

    private void Open()
    {
        _openTime = Clock.RealTime;
        Refresh();
    }

    private void Refresh()
    {
        var players = Players.ToList();
        foreach (var player in players.Where(player => player.IsStatusOutOfDate))
            PlayerInfoManager.Instance.ReqPlayerStatus(player.UserId);
        if (Clock.RealTime - _openTime < StatusInterval)
            _fixedRows = [];
        var rows = _fixedRows.Intersect(players).Union(players).ToList();
        _fixedRows = rows[..(rows.FindLastIndex(UIPlayerInviteItem.CanInvite) + 1)];
        FriendItemFiller.Fill(rows);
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

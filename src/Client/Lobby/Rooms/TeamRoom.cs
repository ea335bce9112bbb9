namespace Skirmish.Client;

/// <summary>
/// Where a team gathers: who is in it, whom to ask, and the way into the battle. What it looks like tells the <see cref="RoomKind"/>
/// of what the team plays.
/// </summary>
public sealed partial class TeamRoom : Component
{
    // Few stand apart, many close together.
    private const int Few = 3;
    private const float WideGap = 96, NarrowGap = 4;

    public Label Title;

    /// <summary>The title. It leads the captain to what else there is to play, and an arrow says so.</summary>
    public Button ModesBtn;
    public SceneNode ModesArrow;
    public Label RoomIdTxt;

    /// <summary>One place for each who can come.</summary>
    public RowList RoomGrid;
    public RoomSeats Seats;
    public MapChoice Maps;
    public InviteList Invites;

    /// <summary>The room's number, and who else could come; with the talk, for more than one.</summary>
    public SceneNode Company;
    public TeamTalk Talk;

    /// <summary>Where the server picks the game, the player may say what he likes.</summary>
    public SceneNode PreferenceBtn;
    public SceneNode RanksBtn;
    public SeasonCard Season;
    public TicketBox Tickets;

    private RoomKind _kind = RoomKind.All[0];

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static HallTeamInfo Team => Self.TeamInfo;
    private static bool IsCaptain => Team.CaptainId == Self.UserId;

    /// <summary>Leaves the team, and with it the room.</summary>
    public static void AskAndLeave() => AskBefore(() => Team.Leave());

    /// <summary>Whoever has others in his team is asked before he does something that ends it for him.</summary>
    public static void AskBefore(Action leave, string question = "ConfirmLeaveTeam")
    {
        if (Team.HasOtherMembers)
            UIPopupDialog.Confirm(Texts.Get("Exit"), Texts.Get(question), leave);
        else
            leave();
    }

    protected override void OnCreate()
    {
        this.Watch(RefreshRoomInfo, Team.InfoChangeCallback);
        this.Watch(UpdateRoomId, Team.InviteUpdateId);
        this.Listen(Team.MemberCancelMatchDlg, OnMemberCancelMatch);
        this.Listen(Self.PassWeekCallback, _ => LeaveLastWeek());
    }

    // A new week has another challenge.
    private void LeaveLastWeek()
    {
        if (!_kind.IsChallenge)
            return;
        UIPopupTips.ShowLocalized("Challenge_NewWeek");
        Team.Leave();
    }

    private static void OnMemberCancelMatch(string usrId)
    {
        if (usrId != Self.UserId && PlayerInfoManager.Instance.GetPlayerInfo(usrId).UserName is { Length: > 0 } name)
            UIPopupTips.Show(Texts.Get("TM_Chat_Cancel", Markup.Literal(name)));
    }

    private void RefreshRoomInfo()
    {
        // He is on his way out.
        if (Team.PlayerIdList.Count == 0)
            return;
        _kind = RoomKind.Of(Team.Mode);
        Title.Text = _kind.Title;
        ModesBtn.Enabled = IsCaptain;
        ModesArrow.SetActive(IsCaptain);
        RoomGrid.SceneNode.SetActive(!_kind.HasSeats);
        Seats.SceneNode.SetActive(_kind.HasSeats);
        Maps.SceneNode.SetActive(_kind.HasMapChoice);
        PreferenceBtn.SetActive(_kind.HasPreferences);
        RanksBtn.SetActive(_kind.Ranking != null);
        Season.SceneNode.SetActive(_kind.Ranking?.Type == eRankType.MMR);
        Tickets.SceneNode.SetActive(_kind.IsChallenge);
        foreach (var node in new[] { Invites.SceneNode, Company, Talk.SceneNode })
            node.SetActive(Team.PlaceCount > 1);
        if (_kind.HasSeats)
            Seats.Show();
        else
            ShowMembers(Team.PlaceCount);
        RefreshStart();
    }

    private void ShowMembers(int places)
    {
        RoomGrid.SceneNode.Get<Row>()!.Gap = places > Few ? NarrowGap : WideGap;
        RoomGrid.Fill(
            Enumerable.Range(0, places).Select(place => Team.PlayerIdList.ElementAtOrDefault(place)),
            (UIRoomGridItem item, string? id) => item.Show(id, canKick: IsCaptain && id != Team.CaptainId));
    }

    private void UpdateRoomId() =>
        RoomIdTxt.Text = Team.IsValid ? $"{Texts.Get("ChatRoom")}{Team.TeamId}" : Texts.Get("ChatNoCreate");

    [Control]
    private void OnGoBack() => AskAndLeave();

    [Control]
    private void OnClickModes() => HallState.Go(HallModesState.Name);

    [Control]
    private void OnPreference() => UIModePreference.ShowPopup();

    [Control]
    private void OnClickRank() => UIRoomRanks.Show(_kind.Ranking!);

    [Control]
    private void OnClickDesc() => UIModeDesc.Show(_kind.Games(), camp: 0);

    [Control]
    private void AddRoomCallBack() => UIHallAddRoom.ShowPopup();

    [Control]
    private void InviteWorldCallBack() => UIHallInviteRoom.ShowPopup();
}

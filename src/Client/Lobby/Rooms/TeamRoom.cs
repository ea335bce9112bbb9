namespace Skirmish.Client;

/// <summary>
/// The room in which a team prepares for a battle: members, invitations and the start button. The <see cref="RoomKind"/> of the team's mode
/// determines which parts are shown.
/// </summary>
public sealed partial class TeamRoom : Component
{
    // The gap between members is wider if there are at most this many places.
    private const int MaxWideGapPlaces = 3;
    private const float WideGap = 96, NarrowGap = 4;

    public Label Title;

    /// <summary>The title as a button. It opens the list of modes, for the captain only.</summary>
    public Button ModesBtn;
    public SceneNode ModesArrow;
    public Label RoomIdTxt;

    /// <summary>One item for each place in the team.</summary>
    public RowList RoomGrid;
    public RoomSeats Seats;
    public MapChoice Maps;
    public InviteList Invites;

    /// <summary>The room number and the invite buttons. Hidden in modes for a single player, like the chat.</summary>
    public SceneNode InviteTools;
    public TeamTalk Talk;

    /// <summary>Opens the game type preferences.</summary>
    public SceneNode PreferenceBtn;
    public SceneNode RanksBtn;
    public SeasonCard Season;
    public TicketBox Tickets;

    private RoomKind _kind = RoomKind.All[0];

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static HallTeamInfo Team => Self.TeamInfo;
    private static bool IsCaptain => Team.CaptainId == Self.UserId;

    /// <summary>Leaves the team and the room. Asks for confirmation if other players are in it.</summary>
    public static void ConfirmAndLeave() => ConfirmLeaving(() => Team.Leave());

    /// <summary>Asks for confirmation before an action that takes the player out of a team with other members.</summary>
    public static void ConfirmLeaving(Action leave, string question = "ConfirmLeaveTeam")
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

    // The challenge mode changes every week.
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
        // The player is leaving the room.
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
        foreach (var node in new[] { Invites.SceneNode, InviteTools, Talk.SceneNode })
            node.SetActive(Team.PlaceCount > 1);
        if (_kind.HasSeats)
            Seats.Show();
        else
            ShowMembers(Team.PlaceCount);
        RefreshStart();
    }

    private void ShowMembers(int placeCount)
    {
        RoomGrid.SceneNode.Get<Row>()!.Gap = placeCount > MaxWideGapPlaces ? NarrowGap : WideGap;
        RoomGrid.Fill(
            Enumerable.Range(0, placeCount).Select(slot => Team.PlayerIdList.ElementAtOrDefault(slot)),
            (UIRoomGridItem item, string? id) => item.Show(id, canKick: IsCaptain && id != Team.CaptainId));
    }

    private void UpdateRoomId() =>
        RoomIdTxt.Text = Team.IsValid ? $"{Texts.Get("ChatRoom")}{Team.TeamId}" : Texts.Get("ChatNoCreate");

    [Control]
    private void OnGoBack() => ConfirmAndLeave();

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

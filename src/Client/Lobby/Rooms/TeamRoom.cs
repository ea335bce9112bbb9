namespace Skirmish.Client;

/// <summary>
/// Where a team gathers: who is in it, whom to ask, and the way into the battle. All screens for it hold this one; they differ in
/// the mode.
/// </summary>
public sealed partial class TeamRoom : Component
{
    // Few stand apart, many close together.
    private const int Few = 3;
    private const float WideGap = 96, NarrowGap = 4;

    public Msg.PVPMODE Mode;

    public Label Title;
    public Label RoomIdTxt;

    /// <summary>One place for each who can come.</summary>
    public RowList RoomGrid;
    public RoomSeats Seats;
    public MapChoice Maps;
    public InviteList Invites;

    /// <summary>Where the server picks the game, the player may say what he likes.</summary>
    public SceneNode PreferenceBtn;
    public SceneNode RanksBtn;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static HallTeamInfo Team => Self.TeamInfo;
    private static bool IsCaptain => Team.CaptainId == Self.UserId;

    private RoomKind Kind => RoomKind.Of(Mode);

    /// <summary>Leaves the team, and with it the room.</summary>
    public static void AskAndLeave() => AskBefore(Team.Leave);

    /// <summary>Whoever has others in his team is asked before he does something that ends it for him.</summary>
    public static void AskBefore(Action leave)
    {
        if (Team.HasCompany)
            UIPopupDialog.Confirm(Texts.Get("Exit"), Texts.Get("ConfirmLeaveTeam"), leave);
        else
            leave();
    }

    protected override void OnCreate()
    {
        this.Watch(RefreshRoomInfo, Team.InfoChangeCallback);
        this.Watch(UpdateRoomId, Team.InviteUpdateId);
        this.Listen(Team.MemberCancelMatchDlg, OnMemberCancelMatch);
    }

    private static void OnMemberCancelMatch(string usrId)
    {
        if (usrId != Self.UserId && PlayerInfoManager.Instance.GetPlayerInfo(usrId).UserName is { Length: > 0 } name)
            UIPopupTips.Show(Texts.Get("TM_Chat_Cancel", Markup.Literal(name)));
    }

    private void RefreshRoomInfo()
    {
        var kind = Kind;
        Title.Text = kind.Title;
        RoomGrid.SceneNode.SetActive(!kind.HasSeats);
        Seats.SceneNode.SetActive(kind.HasSeats);
        Maps.SceneNode.SetActive(Mode == Msg.PVPMODE.Custom);
        PreferenceBtn.SetActive(Mode is Msg.PVPMODE.Normal or Msg.PVPMODE.ModeMain);
        RanksBtn.SetActive(kind.Ranking != null);
        Invites.SceneNode.SetActive(kind.Places > 1);
        if (kind.HasSeats)
            Seats.Show(kind);
        else
            ShowMembers(kind.Places);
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
    private void OnPreference() => UIModePreference.ShowPopup();

    [Control]
    private void OnClickRank() => UIRoomRanks.Show(Kind.Ranking!);

    [Control]
    private void OnClickDesc() => UIModeDesc.Show(Kind.Games(), camp: 0);

    [Control]
    private void AddRoomCallBack() => UIHallAddRoom.ShowPopup();

    [Control]
    private void InviteWorldCallBack() => UIHallInviteRoom.ShowPopup();
}

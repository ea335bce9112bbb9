namespace Skirmish.Client;

/// <content>The start button: the captain starts the battle, the other members report that they are ready.</content>
public sealed partial class TeamRoom
{
    private const float RefreshInterval = 1;

    public Button StartButton;
    public Label TxtBtnStart;
    public SceneNode UnreadyButton;

    /// <summary>
    /// What is missing for the start, the time until the room opens or closes, or the time until the rankings of the challenge modes begin
    /// again. Otherwise empty.
    /// </summary>
    public Label TxtOpenTimer;

    protected override void OnEnable() => Delay(RefreshStart, RefreshInterval, RefreshInterval);

    protected override void OnDisable() => CancelDelays();

    private void RefreshStart()
    {
        var (hours, now) = (_kind.Hours(), ServerClock.Instance.GetSvrTimeOfDay());
        var isOpen = hours.IsOpen(now);
        var isReady = isOpen && !IsCaptain && !Self.HasLeftBattle && Team.IsReady(Self.UserId);
        StartButton.SceneNode.SetActive(!isReady);
        UnreadyButton.SetActive(isReady);
        var lacksOpponents = IsCaptain && _kind.HasSeats && !Seats.BothSidesPlay;
        StartButton.Interactable = Self.HasLeftBattle || isOpen && !lacksOpponents;
        TxtBtnStart.Text = Texts.Get(
            Self.HasLeftBattle ? "Room_BackToBattle" : !isOpen ? "MobaNotStart" : IsCaptain ? "PvpMatchStart" : "PvpReady");
        TxtOpenTimer.Text = isReady ? Texts.Get("Room_CaptainStarts")
            : isOpen && lacksOpponents ? Texts.Get("CR_BothSides")
            : hours.IsWholeDay && _kind.IsChallenge
            ? Texts.Get("Room_WeekLeft", TimeToString(TimeSpan.FromSeconds(ServerClock.Instance.WeekLeft)))
            : hours.IsWholeDay || hours.IsNever ? ""
            : Texts.Get(isOpen ? "MobaEndLeftTime" : "MobaStartLeftTime", TimeToString(hours.UntilChange(now)));
    }

    private static string TimeToString(TimeSpan time) => Util.TimeToString(time, 2, bSimple: true);

    [Control]
    private void OnClickMatch()
    {
        if (Self.MatchingInfo.IsMathcing)
            return;
        if (Self.HasLeftBattle)
            MatchingInfo.ReqPvpMatch(Team.Mode);
        else if (!IsCaptain && Team.IsReady(Self.UserId))
            Team.ReqTeamReady(false);
        else if (IsCaptain && !Team.IsAllReady())
            UIPopupTips.ShowLocalized("PvpNotReady");
        else if (Payment.IsCovered(Team.Mode.Price))
            StartOrReportReady();
    }

    private static void StartOrReportReady()
    {
        if (IsCaptain)
            MatchingInfo.ReqPvpMatch(Team.Mode);
        else
            Team.ReqTeamReady(true);
    }
}

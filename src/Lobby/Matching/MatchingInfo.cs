namespace Skirmish.Lobby;

/// <summary>The state of matchmaking: whether the player is queued, and since when.</summary>
public sealed class MatchingInfo
{
    public readonly Signal StartCallback = new();

    /// <summary>
    /// Raised when the search ends. The argument is true if a battle starts, and false if the search failed, was cancelled or led to a
    /// vote.
    /// </summary>
    public readonly Signal<bool> StopCallback = new();

    private string _captain = "";

    public bool IsMathcing { get; private set; }
    public Msg.PVPMODE Mode { get; private set; }

    /// <summary>The map of the last battle that was found.</summary>
    public uint MapId { get; private set; }

    /// <summary>In real time.</summary>
    public double StartTime { get; private set; }

    /// <summary>Seconds that the player has waited.</summary>
    public double LastTime => Clock.RealTime - StartTime;

    /// <summary>The server's estimate of the waiting time, in seconds.</summary>
    public int ExpectSec { get; private set; }

    public bool CanCancel => SelfPlayerInfo.Instance.UserId == _captain;

    public static bool IsReqCancelMatching => Server.IsPending(Msg.CSMsgID.ReqPvpMatchCancel);

    public static void ReqPvpMatch(Msg.PVPMODE mode)
    {
        // If the battle that the player left is still running, the server replies with it. Otherwise a new search starts.
        SelfPlayerInfo.Instance.HasLeftBattle = false;
        Server.RequestAndWait(new Msg.CSReqPvp { Mode = mode }, refused: code =>
        {
            if (code == Msg.RESULT.TeamNotReady)
                return "PvpNotReady";
            if (code == Msg.RESULT.NotEnoughMoney)
                return "PvpNoTicket";
            ShowFailure(code);
            return "";
        });
    }

    /// <summary>If the server rejects the request, it does not know the search, and so the search ends as well.</summary>
    public static void ReqCancelMatching() => Server.Request(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqPvpMatchCancel }, refused: _ =>
    {
        SelfPlayerInfo.Instance.MatchingInfo.EndCancelled(SelfPlayerInfo.Instance.UserId);
        return "";
    });

    /// <param name="success">True if a battle starts.</param>
    public void StopMathcing(bool success)
    {
        if (!IsMathcing)
            return;
        IsMathcing = false;
        StopCallback.Raise(success);
    }

    private void EndCancelled(string userId)
    {
        if (!IsMathcing)
            return;
        StopMathcing(success: false);
        if (userId != "")
            SelfPlayerInfo.Instance.TeamInfo.NotifyCancelMatch(userId);
    }

    private static void ShowFailure(Msg.RESULT code) =>
        LobbyHost.Ui.Tip(Texts.Get("PvpMatchFail") + GameUtil.GetErrorCodeMsg((uint)code));

    /// <summary>
    /// A restarted server has lost its queue. A player without a team is queued again. A team must start again itself, because
    /// members may be missing.
    /// </summary>
    [AtLogin(LoginStep.Team)]
    private void ResumeSearch(Msg.CSRspLogin login)
    {
        var resumes = IsMathcing && !SelfPlayerInfo.Instance.TeamInfo.HasOtherMembers;
        StopMathcing(success: false);
        if (resumes)
            ReqPvpMatch(Mode);
    }

    [OnMessage]
    private void OnNtfStartMatching(Msg.CSNtfPvpMatch match)
    {
        if (IsMathcing)
            return;
        (IsMathcing, Mode, StartTime) = (true, match.Mode, Clock.RealTime);
        (ExpectSec, _captain) = ((int)match.ExceptSecs, match.Captain);
        StartCallback.Raise();
    }

    [OnMessage]
    private void OnNtfMatchingCancel(Msg.CSNtfPvpMatchCancel cancel) => EndCancelled(cancel.Id);

    // Matched players vote on the game type before the battle starts. The vote has a screen of its own.
    [OnMessage]
    private void OnVote(Msg.CSNtfVoteMapStart vote) => StopMathcing(success: false);

    [OnMessage]
    private void OnPvpNtf(Msg.CSNtfPvp match)
    {
        MapId = match.MapId;
        if (match.Result == Msg.RESULT.Success)
            return;
        StopMathcing(success: false);
        ShowFailure(match.Result);
    }
}

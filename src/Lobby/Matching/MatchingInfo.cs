namespace Skirmish.Lobby;

/// <summary>Whether the player waits for others to play with, and since when.</summary>
public sealed class MatchingInfo
{
    public readonly Signal StartCallback = new();

    /// <summary>True when a battle was found.</summary>
    public readonly Signal<bool> StopCallback = new();

    private string _captaion = "";

    public bool IsMathcing { get; private set; }
    public Msg.PVPMODE Mode { get; private set; }

    /// <summary>Where the battle takes place that was found last.</summary>
    public uint MapId { get; private set; }

    /// <summary>Real time.</summary>
    public double StartTime { get; private set; }

    /// <summary>Seconds that he has waited.</summary>
    public double LastTime => Clock.RealTime - StartTime;

    /// <summary>Seconds that the server thinks it will take.</summary>
    public int ExpectSec { get; private set; }

    public bool CanCancel => SelfPlayerInfo.Instance.UserId == _captaion;

    public static bool IsReqCancelMatching => Server.IsAsked(Msg.CSMsgID.ReqPvpMatchCancel);

    public static void ReqPvpMatch(Msg.PVPMODE mode)
    {
        // Should the battle that he has left have ended without a word, there is nothing to go back to.
        SelfPlayerInfo.Instance.HasLeftBattle = false;
        Server.AskAndWait(new Msg.CSReqPvp { Mode = mode }, refused: code =>
        {
            if (code == Msg.RESULT.TeamNotReady)
                return "PvpNotReady";
            if (code == Msg.RESULT.NotEnoughMoney)
                return "PvpNoTicket";
            TellFailure(code);
            return "";
        });
    }

    public static void ReqCancelMatching() => Server.Ask(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqPvpMatchCancel });

    /// <param name="success">A battle was found.</param>
    public void StopMathcing(bool success)
    {
        if (!IsMathcing)
            return;
        IsMathcing = false;
        StopCallback.Raise(success);
    }

    private static void TellFailure(Msg.RESULT code) =>
        LobbyHost.Ui.Tip(Texts.Get("PvpMatchFail") + GameUtil.GetErrorCodeMsg((uint)code));

    /// <summary>A house that has just opened knows of no search. Whoever waits alone goes on waiting; a team sees who is left.</summary>
    [AtLogin(LoginStep.Team)]
    private void SearchOn(Msg.CSRspLogin login)
    {
        var goesOn = IsMathcing && !SelfPlayerInfo.Instance.TeamInfo.HasCompany;
        StopMathcing(success: false);
        if (goesOn)
            ReqPvpMatch(Mode);
    }

    [OnMessage]
    private void OnNtfStartMatching(Msg.CSNtfPvpMatch match)
    {
        if (IsMathcing)
            return;
        (IsMathcing, Mode, StartTime) = (true, match.Mode, Clock.RealTime);
        (ExpectSec, _captaion) = ((int)match.ExceptSecs, match.Captain);
        StartCallback.Raise();
    }

    [OnMessage]
    private void OnNtfMatchingCancel(Msg.CSNtfPvpMatchCancel cancel)
    {
        if (!IsMathcing)
            return;
        StopMathcing(success: false);
        if (cancel.Id != "")
            SelfPlayerInfo.Instance.TeamInfo.NotifyCancelMatch(cancel.Id);
    }

    // First those who have found each other choose what they play.
    [OnMessage]
    private void OnVote(Msg.CSNtfVoteMapStart vote) => StopMathcing(success: false);

    [OnMessage]
    private void OnPvpNtf(Msg.CSNtfPvp match)
    {
        MapId = match.MapId;
        if (match.Result == Msg.RESULT.Success)
            return;
        StopMathcing(success: false);
        TellFailure(match.Result);
    }
}

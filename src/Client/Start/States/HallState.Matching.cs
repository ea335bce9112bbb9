using System.Collections;
using Skirmish.Transport;

namespace Skirmish.Client;

/// <content>Enters a battle after matchmaking.</content>
public sealed partial class HallState
{
    private Routine? _toBattle;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    /// <summary>True during matchmaking and the vote on a map, and while a battle is being joined.</summary>
    public static bool AwaitsBattle =>
        Self.MatchingInfo.IsMathcing || Self.VoteInfo.CurState != VoteInfo.VoteState.Stop || Instance!._toBattle is { Done: false };

    // Waits until the vote and its result screen are closed.
    private static IEnumerator EnterBattle(Msg.CSNtfPvp match)
    {
        while (Self.VoteInfo.CurState != VoteInfo.VoteState.Stop)
            yield return null;
        Self.MatchingInfo.StopMathcing(success: true);
        while (MatchingNotifier.Shown is { AllFinish: false })
            yield return null;
        Self.TeamInfo.ClearMessages();
        BattleConnector.Instance.Login(new(match.Mode, match.PvpId, match.PvpTCPSvrAddr, match.PvpUDPSvrAddr), OnLoginResult);
    }

    private static void OnLoginResult(Msg.CSRspPvpLogin? reply, Msg.RESULT result)
    {
        BattleState.Instance!.OnLoginResult(reply, result);
        if (IsInstanceActive)
            EndMatch();
    }

    // If the battle cannot be joined, the matchmaking screens are closed, and the team is ready for another attempt.
    private static void EndMatch()
    {
        MatchingNotifier.Shown?.Close();
        Self.VoteInfo.Finish();
        UIMapVote.DestroyInstance();
        Self.TeamInfo.ReportReady();
    }

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvp)]
    private void OnPvpNtf(CSTcpMsg msg)
    {
        if (msg.Ntf.Pvp is not { Result: Msg.RESULT.Success } match)
        {
            EndMatch();
            return;
        }
        UIInviteTips.DestroyInstance();
        Scheduler.Instance.StartCoroutine(EnterBattle(match), ref _toBattle);
    }
}

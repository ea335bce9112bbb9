using System.Collections;

namespace Skirmish.Client;

/// <summary>The hall, the lobby's main screen, from which all others are reached.</summary>
public sealed class HallMainState : HallState<HallMainState>
{
    // Who has played fewer battles sees only one popup after each of them, and none before the second: he is to play on.
    private const int Settled = 10;

    private Routine? _greeting;
    private (string Player, uint Battles) _greeted;

    /// <summary>Nothing opens by itself the next time the player comes here.</summary>
    public static bool DontShowPopups { get; set; }

    private static uint Battles => SelfPlayerInfo.Instance.PlayerInfo.RoundCount;
    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    public override void OnEnterState(object? arg)
    {
        Scheduler.Instance.AddFrameTask(FollowTeam);
        UIHallMain.IsVisable = true;
        var now = (SelfPlayerInfo.Instance.UserId, Battles);
        if (!DontShowPopups && Battles > 1 && (Battles >= Settled || now != _greeted))
        {
            _greeted = now;
            Scheduler.Instance.StartCoroutine(Greet(), ref _greeting);
        }
        DontShowPopups = false;
    }

    // The hall stays as it is for the next time.
    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(FollowTeam);
        ClosePopups();
        UIHallMain.IsVisable = false;
    }

    /// <summary>Closes what has opened by itself, and opens nothing more.</summary>
    public void ClosePopups()
    {
        Scheduler.Instance.StopCoroutine(ref _greeting);
        HallState.ClosePopups();
    }

    /// <summary>Who has a team belongs into its room.</summary>
    private static void FollowTeam()
    {
        if (Team.IsValid)
            Team.EnterHallModeState();
    }

    /// <summary>One after the other: the next when the player has closed everything.</summary>
    private static IEnumerator Greet()
    {
        yield return null;
        yield return null;
        foreach (var greeting in HallGreeting.All)
        {
            // What he has just bought is shown first, and who comes back to a vote or a battle has no time for news.
            while (UIPopupManager.Instance.HasPopup || UIScreenLock.HasInstance || HallState.AwaitsBattle)
                yield return null;
            greeting.Show();
            if (UIPopupManager.Instance.HasPopup && Battles < Settled)
                yield break;
        }
    }
}

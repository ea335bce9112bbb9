using System.Collections;

namespace Skirmish.Client;

/// <summary>The hall itself, from which all other places are reached.</summary>
public sealed class HallMainState : HallState<HallMainState>
{
    // Whoever has played fewer battles is greeted with one thing after each of them.
    private const int Settled = 5;

    private Routine? _greeting;
    private uint _greetedAfter;

    /// <summary>Nothing opens by itself the next time the player comes here.</summary>
    public static bool DontShowPopups { get; set; }

    /// <summary>Something lies above the hall, and whatever else wants the player's attention waits.</summary>
    public static bool IsShowOther => UIPopupManager.Instance.HasPopup;

    private static uint Battles => SelfPlayerInfo.Instance.PlayerInfo.RoundCount;
    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    public override void OnEnterState(object? arg)
    {
        Scheduler.Instance.AddLoopTask(FollowTeam, loopCount: -1, interval: 0, delay: 0);
        UIHallMain.IsVisable = true;
        if (!DontShowPopups && (Battles >= Settled || Battles != _greetedAfter))
        {
            _greetedAfter = Battles;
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

    /// <summary>Whatever has opened by itself goes, and nothing more comes.</summary>
    public void ClosePopups()
    {
        Scheduler.Instance.StopCoroutine(ref _greeting);
        HallState.ClosePopups();
    }

    /// <summary>Whoever belongs to a team is where it gathers.</summary>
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
            while (UIPopupManager.Instance.HasPopup)
                yield return null;
            greeting.Show();
            if (UIPopupManager.Instance.HasPopup && Battles < Settled)
                yield break;
        }
    }
}

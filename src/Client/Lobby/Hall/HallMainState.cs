using System.Collections;

namespace Skirmish.Client;

/// <summary>The state of the hall, the main screen of the lobby.</summary>
public sealed class HallMainState : HallState<HallMainState>
{
    // Players with fewer battles see at most one popup after each battle, and none until they have played two, so that they are not
    // distracted.
    private const int MinBattlesForAllPopups = 10;

    private Routine? _autoPopups;
    private (string Player, uint Battles) _lastShown;

    /// <summary>If set, no popups open automatically the next time the player enters the hall.</summary>
    public static bool DontShowPopups { get; set; }

    private static uint Battles => SelfPlayerInfo.Instance.PlayerInfo.RoundCount;
    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    public override void OnEnterState(object? arg)
    {
        Scheduler.Instance.AddFrameTask(OpenTeamRoom);
        UIHallMain.IsVisable = true;
        var current = (SelfPlayerInfo.Instance.UserId, Battles);
        if (!DontShowPopups && Battles > 1 && (Battles >= MinBattlesForAllPopups || current != _lastShown))
        {
            _lastShown = current;
            Scheduler.Instance.StartCoroutine(ShowAutoPopups(), ref _autoPopups);
        }
        DontShowPopups = false;
    }

    // The hall is only hidden, not destroyed.
    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(OpenTeamRoom);
        ClosePopups();
        UIHallMain.IsVisable = false;
    }

    /// <summary>Closes all popups, and stops opening further ones.</summary>
    public void ClosePopups()
    {
        Scheduler.Instance.StopCoroutine(ref _autoPopups);
        HallState.ClosePopups();
    }

    /// <summary>Opens the team's room if the player is in a team.</summary>
    private static void OpenTeamRoom()
    {
        if (Team.IsValid)
            Team.EnterHallModeState();
    }

    /// <summary>Opens the popups one by one, each when all others are closed.</summary>
    private static IEnumerator ShowAutoPopups()
    {
        yield return null;
        yield return null;
        foreach (var popup in AutoPopup.All)
        {
            // Awards of a purchase are shown first. No popups open while the player is about to return to a vote or a battle.
            while (UIPopupManager.Instance.HasPopup || UIScreenLock.HasInstance || HallState.AwaitsBattle)
                yield return null;
            popup.Show();
            if (UIPopupManager.Instance.HasPopup && Battles < MinBattlesForAllPopups)
                yield break;
        }
    }
}

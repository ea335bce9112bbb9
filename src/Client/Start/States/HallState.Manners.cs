using System.Reflection;

namespace Skirmish.Client;

/// <content>What all states of the lobby share: music, popups, and what Escape does.</content>
public sealed partial class HallState
{
    /// <summary>Opens a popup by the name of its class. One that does not exist yet is shown as locked.</summary>
    public static void Open(string popup)
    {
        const BindingFlags inherited = BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy;
        if (TypeFactory.GetTypeByName(popup)?.GetMethod("ShowPopup", inherited) is { } show)
            show.Invoke(null, null);
        else
            UIPopupTips.ShowLocalized("FuncitionLocked");
    }

    /// <summary>Closes all popups but invitations, which follow the player.</summary>
    public static void ClosePopups()
    {
        foreach (var popup in UIPopupManager.Instance.PopupList.Where(popup => popup is not UIInviteTips).ToArray())
            popup.Close();
    }

    /// <summary>One of the lobby's pieces, chosen at random, or silence.</summary>
    public static void PlayBgm(bool play)
    {
        var choice = GlobalConfig.Instance.HallBgm;
        if (!play || choice.Length > 0)
            AudioManager.Instance.SetBgm(play ? Random.Shared.GetItems(choice, 1)[0] : null);
    }

    // Escape closes what a lesson says and what has opened above it, but not what it wants the player to do.
    private static bool IsTaught => GuideManager.IsTeaching && UIPopupManager.Instance.PopupList.Count == 0;

    public static void AskToQuit() => UIPopupDialog.Confirm(null, Texts.Get("ConfirmAppQuit"), () => Display.Window?.Close());

    /// <summary>
    /// Closes the topmost popup, cancels the search for players, leaves the room, goes back, or asks to quit: the first
    /// that applies.
    /// </summary>
    private static void HandleEscape()
    {
        if (!Keyboard.IsPressed(Key.Escape) || UIScreenLock.HasInstance || UIMapVote.HasInstance || IsTaught)
            return;
        if (UIPopupManager.CloseTopmost())
            return;
        if (Self.MatchingInfo.IsMathcing)
            MatchingInfo.ReqCancelMatching();
        else if (IsInGameRoom)
            TeamRoom.ConfirmAndLeave();
        else if (!HallMainState.IsInstanceActive && Fsm.CurrentState is { CanGoBack: true })
            GoBack();
        else if (HallMainState.IsInstanceActive)
            AskToQuit();
    }
}

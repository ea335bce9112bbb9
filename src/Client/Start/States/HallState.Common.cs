using System.Reflection;

namespace Skirmish.Client;

/// <content>Shared by all states of the lobby: music, popups, and the Escape key.</content>
public sealed partial class HallState
{
    /// <summary>Opens a popup by its class name. If there is no such class, the feature is shown as locked.</summary>
    public static void Open(string popup)
    {
        const BindingFlags inherited = BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy;
        if (TypeFactory.GetTypeByName(popup)?.GetMethod("ShowPopup", inherited) is { } show)
            show.Invoke(null, null);
        else
            UIPopupTips.ShowLocalized("FuncitionLocked");
    }

    /// <summary>Closes all popups except invitations.</summary>
    public static void ClosePopups()
    {
        foreach (var popup in UIPopupManager.Instance.PopupList.Where(popup => popup is not UIInviteTips).ToArray())
            popup.Close();
    }

    /// <summary>Plays one of the lobby's tracks, chosen at random, or stops the music.</summary>
    public static void PlayBgm(bool play)
    {
        var tracks = GlobalConfig.Instance.HallBgm;
        if (!play || tracks.Length > 0)
            AudioManager.Instance.SetBgm(play ? Random.Shared.GetItems(tracks, 1)[0] : null);
    }

    // During a tutorial step Escape only closes popups.
    private static bool IsInTutorial => GuideManager.IsTutorialRunning && UIPopupManager.Instance.PopupList.Count == 0;

    void ILobbyNavigator.AskToQuit() => UIPopupDialog.Confirm(
        null, Texts.Get("ConfirmAppQuit"), Quit, Texts.Get("Ok"), Texts.Get("Cancel"));

    public void Quit() => Display.Window?.Close();

    /// <summary>
    /// Closes the topmost popup, cancels matchmaking, leaves the room, goes back, or asks to quit: the first that applies.
    /// </summary>
    private static void HandleEscape()
    {
        if (!Keyboard.IsPressed(Key.Escape) || UIScreenLock.HasInstance || UIMapVote.HasInstance || IsInTutorial)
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
            AccountPayBridge.Instance.TryExit();
    }
}

using System.Reflection;

namespace Skirmish.Client;

/// <content>What all states of the lobby share: music, popups, and what Escape does.</content>
public sealed partial class HallState
{
    /// <summary>Opens something above the place where the player is, by the name of its class. What does not exist is locked.</summary>
    public static void Open(string popup)
    {
        const BindingFlags inherited = BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy;
        if (TypeFactory.GetTypeByName(popup)?.GetMethod("ShowPopup", inherited) is { } show)
            show.Invoke(null, null);
        else
            UIPopupTips.ShowLocalized("FuncitionLocked");
    }

    /// <summary>What lies above a place goes with it. Only invitations follow the player.</summary>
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

    // What he is told he may put away, but not where he is led.
    private static bool IsTaught => GuideManager.CurrentGuide != null && !UIPortraitDialog.HasInstance;

    public static void AskToQuit() => UIPopupDialog.Confirm(null, Texts.Get("ConfirmAppQuit"), () => Display.Window?.Close());

    /// <summary>Out of what was opened last, out of the queue, back from a place, and from the hall itself out of the game.</summary>
    private static void HeedEscape()
    {
        if (!Keyboard.IsPressed(Key.Escape) || UIScreenLock.HasInstance || UIMapVote.HasInstance || IsTaught)
            return;
        if (UIPopupManager.Instance.PopupList is [.., var last])
            last.Close();
        else if (Self.MatchingInfo.IsMathcing)
            MatchingInfo.ReqCancelMatching();
        else if (IsInGameRoom)
            TeamRoom.AskAndLeave();
        else if (!HallMainState.IsInstanceActive && Fsm.CurrentState is { CanGoBack: true })
            GoBack();
        else if (HallMainState.IsInstanceActive)
            AskToQuit();
    }
}

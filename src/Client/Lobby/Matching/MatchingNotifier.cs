namespace Skirmish.Client;

/// <summary>Opens the matchmaking screen when matchmaking starts, and closes it when it ends.</summary>
public sealed class MatchingNotifier : LobbyNotifier
{
    private static MatchingInfo Matching => SelfPlayerInfo.Instance.MatchingInfo;

    /// <summary>The open matchmaking screen, or null.</summary>
    public static IMatchPresentation? Shown =>
        UIMatching.HasInstance ? UIMatching.Instance : UIChallengeMatching.HasInstance ? UIChallengeMatching.Instance : null;

    public override void Listen()
    {
        Matching.StartCallback.Add(Open);
        Matching.StopCallback.Add(Finish);
        SelfPlayerInfo.Instance.VoteInfo.StartCallback.Add(OpenVote);
    }

    // A custom room already has all players, so its screen only shows how the game type is chosen.
    private static void Open()
    {
        Shown?.Close();
        if (RoomKind.Of(Matching.Mode).HasSeats)
            UIMatching.ShowPopup();
        else
            UIChallengeMatching.ShowPopup();
    }

    // All popups are closed, because the vote lasts only a few seconds and must be visible.
    private static void OpenVote()
    {
        foreach (var popup in UIPopupManager.Instance.PopupList.ToArray())
            popup.Close();
        UIMapVote.Open();
    }

    private static void Finish(bool success)
    {
        if (success)
            Shown?.MatchingSuccess();
        else
            Shown?.Close();
    }
}

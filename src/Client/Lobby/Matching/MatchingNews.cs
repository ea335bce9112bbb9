namespace Skirmish.Client;

/// <summary>Opens a waiting screen when a search for players begins, and closes it when the search ends.</summary>
public sealed class MatchingNews : LobbyNews
{
    private static MatchingInfo Matching => SelfPlayerInfo.Instance.MatchingInfo;

    /// <summary>Null while nobody waits.</summary>
    public static IMatchPresentation? Shown =>
        UIMatching.HasInstance ? UIMatching.Instance : UIChallengeMatching.HasInstance ? UIChallengeMatching.Instance : null;

    public override void Listen()
    {
        Matching.StartCallback.Add(Open);
        Matching.StopCallback.Add(Finish);
        SelfPlayerInfo.Instance.VoteInfo.StartCallback.Add(Vote);
    }

    // In a room with both sides nobody is sought: only the mode is drawn.
    private static void Open()
    {
        Shown?.Close();
        if (RoomKind.Of(Matching.Mode).HasSeats)
            UIMatching.ShowPopup();
        else
            UIChallengeMatching.ShowPopup();
    }

    // It takes a few seconds only: nothing may lie above it.
    private static void Vote()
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

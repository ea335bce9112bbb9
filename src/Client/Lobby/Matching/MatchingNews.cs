namespace Skirmish.Client;

/// <summary>Waiting has a screen of its own, from its beginning until everybody is found or somebody has enough of it.</summary>
public sealed class MatchingNews : LobbyNews
{
    public override void Listen()
    {
        var matching = SelfPlayerInfo.Instance.MatchingInfo;
        matching.StartCallback.Add(UIChallengeMatching.Open);
        matching.StopCallback.Add(Finish);
        SelfPlayerInfo.Instance.VoteInfo.StartCallback.Add(UIMapVote.Open);
    }

    private static void Finish(bool success)
    {
        if (!UIChallengeMatching.HasInstance)
            return;
        if (success)
            UIChallengeMatching.Instance.MatchingSuccess();
        else
            UIChallengeMatching.Instance.Close();
    }
}

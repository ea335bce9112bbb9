namespace Skirmish.Client;

/// <summary>Shows the summary of a season that ends while the player is in the hall.</summary>
public sealed class SeasonNotifier : LobbyNotifier
{
    public override void Listen() => SelfPlayerInfo.Instance.RankSeasonEvalCallback.Add(
        _ => UIPopupManager.Instance.WaitAllPopupClose(ShowSummary));

    // If the player has left the hall meanwhile, the summary is shown when they return.
    private static void ShowSummary()
    {
        if (HallMainState.IsInstanceActive)
            UIRankSeasonEval.DoEval();
    }
}

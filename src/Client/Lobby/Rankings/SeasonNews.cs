namespace Skirmish.Client;

/// <summary>A season may end while the player is in the hall.</summary>
public sealed class SeasonNews : LobbyNews
{
    public override void Listen() => SelfPlayerInfo.Instance.RankSeasonEvalCallback.Add(
        _ => UIPopupManager.Instance.WaitAllPopupClose(LookBack));

    // Whoever has gone elsewhere does it when he is back in the hall.
    private static void LookBack()
    {
        if (HallMainState.IsInstanceActive)
            UIRankSeasonEval.DoEval();
    }
}

namespace Skirmish.Client;

/// <summary>A season may end while the player is in the hall.</summary>
public sealed class SeasonNews : LobbyNews
{
    public override void Listen() => SelfPlayerInfo.Instance.RankSeasonEvalCallback.Add(_ =>
    {
        if (HallMainState.IsInstanceActive && !HallMainState.IsShowOther)
            UIRankSeasonEval.DoEval();
    });
}

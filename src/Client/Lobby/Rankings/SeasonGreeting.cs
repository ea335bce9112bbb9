namespace Skirmish.Client;

/// <summary>Shows the summary of the last season when the player enters the hall in a new one.</summary>
public sealed class SeasonGreeting : HallGreeting
{
    public override Place Turn => Place.Season;

    public override void Show() => UIRankSeasonEval.DoEval();
}

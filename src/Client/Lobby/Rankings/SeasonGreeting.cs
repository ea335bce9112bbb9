namespace Skirmish.Client;

/// <summary>Whoever comes into the hall in a new season looks back on the last one first.</summary>
public sealed class SeasonGreeting : HallGreeting
{
    public override Place Turn => Place.Season;

    public override void Show() => UIRankSeasonEval.DoEval();
}

namespace Skirmish.Client;

/// <summary>Shows the summary of the last season when the player enters the hall in a new one.</summary>
public sealed class SeasonAutoPopup : AutoPopup
{
    public override PopupOrder Order => PopupOrder.Season;

    public override void Show() => UIRankSeasonEval.DoEval();
}

namespace Skirmish.Client;

/// <summary>The notices that are talked about most.</summary>
[ResourceConfig("UI/Hall/Moments/UIMomentsHot")]
public sealed class UIMomentsHot : MomentsFeedPage
{
    protected override MomentsFeed Feed => Moments.HotStates;
}

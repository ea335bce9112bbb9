namespace Skirmish.Client;

/// <summary>What everybody talks about.</summary>
[ResourceConfig("UI/Hall/Moments/UIMomentsHot")]
public sealed class UIMomentsHot : MomentsFeedPage
{
    protected override MomentsFeed Feed => Moments.HotStates;
}

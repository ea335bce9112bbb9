/*
 * Supplies the HotStates feed to the page logic inherited from MomentsFeedPage.
 */
namespace Skirmish.Client;

/// <summary>The most popular posts.</summary>
[ResourceConfig("UI/Hall/Moments/UIMomentsHot")]
public sealed class UIMomentsHot : MomentsFeedPage
{
    protected override MomentsFeed Feed => Moments.HotStates;
}

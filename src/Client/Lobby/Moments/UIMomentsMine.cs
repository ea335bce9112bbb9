namespace Skirmish.Client;

/// <summary>What the player and those whom he follows have pinned up.</summary>
[ResourceConfig("UI/Hall/Moments/UIMomentsMine")]
public sealed class UIMomentsMine : MomentsFeedPage
{
    protected override MomentsFeed Feed => Moments.MyMoments;
}

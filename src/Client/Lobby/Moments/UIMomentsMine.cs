namespace Skirmish.Client;

/// <summary>Posts of the player, and of players whom they follow.</summary>
[ResourceConfig("UI/Hall/Moments/UIMomentsMine")]
public sealed class UIMomentsMine : MomentsFeedPage
{
    protected override MomentsFeed Feed => Moments.MyMoments;
}

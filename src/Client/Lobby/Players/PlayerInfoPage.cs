namespace Skirmish.Client;

/// <summary>
/// A page of a player's profile. It is refreshed when the profile shows another player, or when the player's data change.
/// </summary>
public abstract class PlayerInfoPage : Component
{
    protected static PlayerInfo Info => UIHallPlayerInfo.PlayerInfo;

    protected override void OnCreate() => this.Watch(Refresh, UIHallPlayerInfo.PlayerChange);

    protected abstract void Refresh();
}

namespace Skirmish.Client;

/// <summary>A page of the card that is open. It follows whoever is shown there.</summary>
public abstract class PlayerInfoPage : Component
{
    protected static PlayerInfo Info => UIHallPlayerInfo.PlayerInfo;

    protected override void OnCreate() => this.Watch(Refresh, UIHallPlayerInfo.PlayerChange);

    protected abstract void Refresh();
}

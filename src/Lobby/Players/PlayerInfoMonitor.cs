namespace Skirmish.Lobby;

/// <summary>Tells of changes to a card, and goes on doing so when it is about another player.</summary>
public sealed class PlayerInfoMonitor
{
    public PlayerInfo? Info { get; set => Bind(() => field = value); }

    public Action<PlayerInfo>? Callback { get; set => Bind(() => field = value); }

    private void Bind(Action change)
    {
        if (Info != null && Callback != null)
            Info.ChangeCallback.Remove(Callback);
        change();
        if (Info != null && Callback != null)
            Info.ChangeCallback.Add(Callback);
    }
}

/*
 * Keeps one callback attached to the change signal of the observed player: each setter detaches
 * it, stores the new value and attaches it again, unless either is null.
 */
namespace Skirmish.Lobby;

/// <summary>Observes a player's data. The observed player can be replaced.</summary>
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

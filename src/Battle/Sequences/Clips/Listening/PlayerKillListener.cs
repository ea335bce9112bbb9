/*
 * Remembers the player to whom the handler was attached, so that Stop can detach it. Call Stop
 * before another Start, or the first player keeps the handler.
 */
namespace Skirmish.Battle;

/// <summary>Listens to the kills of a player, the assists, or both.</summary>
public sealed class PlayerKillListener(Action<BattlePlayer, BattlePlayer> handler)
{
    private BattlePlayer? _player;

    public void Start(BattlePlayer player, bool kills, bool assists)
    {
        _player = player;
        if (kills)
            player.KillCallback += handler;
        if (assists)
            player.AssistCallback += handler;
    }

    public void Stop()
    {
        // Removing a handler that was not added does nothing, so Stop need not know the flags.
        _player?.KillCallback -= handler;
        _player?.AssistCallback -= handler;
        _player = null;
    }
}

namespace Skirmish.Battle;

/// <summary>A command that a person gave: whoever sends one is there and not idle.</summary>
public abstract class PlayerCommand : FrameCommand
{
    public sealed override void Exec(GameContext logic)
    {
        if (GetPlayer(logic) is not { } player || !CanExec(player))
            return;

        player.IsOnline = true;
        Exec(player);
    }

    /// <summary>A command that makes no sense now does not even show that the player is there.</summary>
    protected virtual bool CanExec(BattlePlayer player) => true;

    protected abstract void Exec(BattlePlayer player);
}

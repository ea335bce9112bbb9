namespace Skirmish.Battle;

/// <summary>A command from the player's own input. It marks the player as online.</summary>
public abstract class PlayerCommand : FrameCommand
{
    public sealed override void Exec(GameContext logic)
    {
        if (GetPlayer(logic) is not { } player || !CanExec(player))
            return;

        player.IsOnline = true;
        Exec(player);
    }

    /// <summary>If this returns false, the command is ignored and does not mark the player as online.</summary>
    protected virtual bool CanExec(BattlePlayer player) => true;

    protected abstract void Exec(BattlePlayer player);
}

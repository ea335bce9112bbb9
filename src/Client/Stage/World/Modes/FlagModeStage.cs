namespace Skirmish.Client;

[GameMode(GameMode.Flag)]
public sealed class FlagModeStage : GoalModeStage
{
    protected override Entity? Goal =>
        GameStuff.GameContext is FlagModeContext mode && GameStuff.HostEntity is { } host
        && mode.GetFlag(GameStuff.EnemyCamp)?.DirectOwner == host ? mode.GetFlagBase(GameStuff.HostCamp)?.Entity : null;
}

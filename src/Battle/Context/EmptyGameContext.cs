namespace Skirmish.Battle;

/// <summary>A battle on a map without a mode.</summary>
[GameMode(GameMode.Null)]
public sealed class EmptyGameContext : GameContext;

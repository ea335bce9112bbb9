namespace Skirmish.Battle;

/// <summary>A battle without a mode.</summary>
[GameMode(GameMode.Null)]
public sealed class EmptyGameContext : GameContext;

namespace Skirmish.Client;

/// <summary>The top-level states of the game: starting, title screen, logged in, logging out.</summary>
[GameState]
public abstract class GameState<T> : SingletonFsmState<T> where T : GameState<T>, new();

public sealed class GameStateAttribute : TypeRegisterAttribute;

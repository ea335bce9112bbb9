namespace Skirmish.Client;

/// <summary>The outermost states of the game: starting, signing in, signed in, signing out.</summary>
[GameState]
public abstract class GameState<T> : SingletonFsmState<T> where T : GameState<T>, new();

public sealed class GameStateAttribute : TypeRegisterAttribute;

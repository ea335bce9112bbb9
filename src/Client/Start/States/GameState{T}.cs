namespace Skirmish.Client;

/// <summary>What the client is doing as a whole: starting, signing in, being online.</summary>
[GameState]
public abstract class GameState<T> : SingletonFsmState<T> where T : GameState<T>, new();

public sealed class GameStateAttribute : TypeRegisterAttribute;

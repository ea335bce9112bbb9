namespace Skirmish.Client;

/// <summary>Where a player is who has come in: in a battle, or between two.</summary>
[OnlineState]
public abstract class OnlineState<T> : SingletonFsmState<T> where T : OnlineState<T>, new();

public sealed class OnlineStateAttribute : TypeRegisterAttribute;

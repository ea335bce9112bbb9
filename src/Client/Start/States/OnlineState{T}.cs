namespace Skirmish.Client;

/// <summary>Where a logged-in player is: in the lobby or in a battle.</summary>
[OnlineState]
public abstract class OnlineState<T> : SingletonFsmState<T> where T : OnlineState<T>, new();

public sealed class OnlineStateAttribute : TypeRegisterAttribute;

namespace Skirmish.Client;

/// <summary>A place between battles. <see cref="HallState"/> leads there by its name, and back again.</summary>
[HallState]
public abstract class HallState<T> : SingletonFsmState<T> where T : HallState<T>, new();

public sealed class HallStateAttribute : TypeRegisterAttribute;

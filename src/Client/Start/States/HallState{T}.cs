namespace Skirmish.Client;

/// <summary>A state of the lobby, entered by its name: <c>HallState.Go(HallBagState.Name)</c>.</summary>
[HallState]
public abstract class HallState<T> : SingletonFsmState<T> where T : HallState<T>, new();

public sealed class HallStateAttribute : TypeRegisterAttribute;

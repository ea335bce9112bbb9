namespace Skirmish.Client;

/// <summary>A state of the lobby that can refuse to be entered.</summary>
public interface IGuardedState
{
    /// <summary>Enters the state. If that is not possible, shows the player the reason or an alternative, and returns false.</summary>
    bool TryEnter(object? arg);
}

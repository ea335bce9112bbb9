namespace Skirmish.Client;

/// <summary>A state of the lobby that can refuse to be entered.</summary>
public interface IGuardedState
{
    /// <summary>Enters the state, or shows the player why that is not possible.</summary>
    bool TryEnter(object? arg);
}

namespace Skirmish.Client;

/// <summary>A state that may turn the player away.</summary>
public interface IDoor
{
    /// <summary>Takes the player in, or tells him why not.</summary>
    bool TryEnter(object? arg);
}

namespace Skirmish.Client;

/// <summary>A place that not everybody can go to at any time.</summary>
public interface IDoor
{
    /// <summary>Takes the player in, or tells him why not.</summary>
    bool TryEnter(object? arg);
}

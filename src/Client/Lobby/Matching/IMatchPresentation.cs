namespace Skirmish.Client;

/// <summary>What the player looks at while he waits for a battle. The battle waits until it is over.</summary>
public interface IMatchPresentation
{
    /// <summary>The battle may begin.</summary>
    bool AllFinish { get; }

    /// <summary>A battle was found.</summary>
    void MatchingSuccess();

    void Close();
}

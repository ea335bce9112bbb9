namespace Skirmish.Client;

/// <summary>The screen that is shown while players for a battle are sought. The battle waits until it is over.</summary>
public interface IMatchPresentation
{
    /// <summary>The battle may begin.</summary>
    bool AllFinish { get; }

    /// <summary>A battle was found.</summary>
    void MatchingSuccess();

    void Close();
}

namespace Skirmish.Client;

/// <summary>A matchmaking screen. The battle starts when its final animation has ended.</summary>
public interface IMatchPresentation
{
    /// <summary>True when the animation has ended and the battle can start.</summary>
    bool AllFinish { get; }

    /// <summary>Called when matchmaking has succeeded.</summary>
    void MatchingSuccess();

    void Close();
}

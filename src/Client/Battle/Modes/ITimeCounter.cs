namespace Skirmish.Client;

/// <summary>Provides the remaining time of a battle.</summary>
public interface ITimeCounter
{
    bool IsOverTime { get; }

    /// <summary>May be negative.</summary>
    int LeftTimeMs { get; }
}

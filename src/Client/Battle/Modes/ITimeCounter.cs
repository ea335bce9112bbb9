namespace Skirmish.Client;

/// <summary>Knows how long the battle lasts.</summary>
public interface ITimeCounter
{
    bool IsOverTime { get; }

    /// <summary>May be negative.</summary>
    int LeftTimeMs { get; }
}

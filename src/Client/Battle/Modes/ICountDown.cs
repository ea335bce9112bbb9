namespace Skirmish.Client;

/// <summary>Provides the time for <see cref="UICountDown"/>.</summary>
public interface ICountDown
{
    /// <summary>0 or less if there is nothing to count down.</summary>
    int CountDownMs { get; }
}

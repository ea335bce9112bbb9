namespace Skirmish.Client;

/// <summary>Has something to count down.</summary>
public interface ICountDown
{
    /// <summary>0 or less: nothing now.</summary>
    int CountDownMs { get; }
}

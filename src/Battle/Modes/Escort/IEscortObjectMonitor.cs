namespace Skirmish.Battle;

/// <summary>A mode with an escort cart. The cart sets this property itself.</summary>
public interface IEscortObjectMonitor
{
    ComEscortObject? EscortObject { get; set; }
    int LeftTimeMs { get; }

    /// <summary>True if the time is up, but escorts are still near the cart.</summary>
    bool IsOverTime { get; }
}

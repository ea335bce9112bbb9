namespace Skirmish.Battle;

/// <summary>A battle about a cart, which makes itself known here.</summary>
public interface IEscortObjectMonitor
{
    ComEscortObject? EscortObject { get; set; }
    int LeftTimeMs { get; }

    /// <summary>The time is up, but escorts still stand at the cart.</summary>
    bool IsOverTime { get; }
}

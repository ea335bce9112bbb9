namespace Skirmish.Battle;

/// <summary>Functions that run once after a delay, or again and again with an interval.</summary>
public class ResTimerClip
{
    public int DelayMs;
    public int ItvlMs;
    public FunctionRes[] Func = [];

    /// <summary>Whether the clip runs on the way from one time to another, the first excluded.</summary>
    public bool IsDue(int from, int to)
    {
        if (ItvlMs < 1)
            return from < DelayMs && to >= DelayMs;

        // The quotient is 0 on both sides of the delay: a clip with an interval passes that without running.
        return (to - DelayMs) / ItvlMs > (from - DelayMs) / ItvlMs;
    }
}

namespace Skirmish.Battle;

/// <summary>Functions that run once after a delay, or repeatedly at an interval.</summary>
public class ResTimerClip
{
    public int DelayMs;
    public int ItvlMs;
    public FunctionRes[] Func = [];

    /// <summary>Returns true if the clip is due after <paramref name="from"/> and no later than <paramref name="to"/>.</summary>
    public bool IsDue(int from, int to)
    {
        if (ItvlMs < 1)
            return from < DelayMs && to >= DelayMs;

        // Integer division rounds both sides of the delay to 0. So a clip with an interval does not run at the delay itself.
        return (to - DelayMs) / ItvlMs > (from - DelayMs) / ItvlMs;
    }
}

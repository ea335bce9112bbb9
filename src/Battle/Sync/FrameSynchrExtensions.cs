namespace Skirmish.Battle;

/// <summary>Battle time, as those who act in it count it.</summary>
public static class FrameSynchrExtensions
{
    /// <summary>The frame length as a fixed-point number, by which speeds are integrated.</summary>
    public static long FixedSecondPerFrame(this IFrameSynchr f) => f.MsPerFrame * 1000L;

    /// <summary>How long ago a frame was.</summary>
    public static int MsSince(this IFrameSynchr f, int frame) => (f.CurrentFrame - frame) * f.MsPerFrame;

    /// <summary>Whether a clock that shows so much came to the end of an interval in this frame.</summary>
    public static bool HasTicked(this IFrameSynchr f, long timeMs, int intervalMs) =>
        timeMs / intervalMs != (timeMs - f.MsPerFrame) / intervalMs;
}

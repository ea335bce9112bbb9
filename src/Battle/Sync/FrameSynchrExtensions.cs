namespace Skirmish.Battle;

/// <summary>Helper methods for battle time.</summary>
public static class FrameSynchrExtensions
{
    /// <summary>The duration of a frame in seconds, as a fixed-point number. Multiply speeds by it.</summary>
    public static long FixedSecondPerFrame(this IFrameSynchr f) => f.MsPerFrame * 1000L;

    /// <summary>The milliseconds since a frame.</summary>
    public static int MsSince(this IFrameSynchr f, int frame) => (f.CurrentFrame - frame) * f.MsPerFrame;

    /// <summary>Returns true if an interval has ended in this frame, on a clock that now shows <paramref name="timeMs"/>.</summary>
    public static bool HasTicked(this IFrameSynchr f, long timeMs, int intervalMs) =>
        timeMs / intervalMs != (timeMs - f.MsPerFrame) / intervalMs;
}

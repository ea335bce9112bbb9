namespace Skirmish.Battle;

/// <summary>The frame length as a fixed-point number, by which speeds are integrated.</summary>
public static class FrameSynchrExtensions
{
    public static long FixedSecondPerFrame(this IFrameSynchr f) => f.MsPerFrame * 1000L;
}

using System.Diagnostics;
using static SDL.SDL3;

namespace Skirmish.Engine;

/// <summary>
/// Limits the frame rate. Smoothing, blinking and scrolling are based on the number of frames, so the rate affects how the game
/// feels.
/// </summary>
public static unsafe class FrameLimiter
{
    private const int LowPowerIntervalMs = 100;

    private static long _nextFrameTime;
    private static long _awakeUntil;

    /// <summary>Frames per second.</summary>
    public static int Rate
    {
        get => Stopwatch.GetTimestamp() > _awakeUntil ? Math.Min(field, HasFocus ? IdleRate : BackgroundRate) : field;
        set => field = Math.Clamp(value, 1, 1000);
    } = 30;

    /// <summary>Maximum rate while there is no input, because small animations do not need more.</summary>
    public static int IdleRate { get; set; } = 1000;

    /// <summary>Maximum rate while the window does not have the focus, to leave resources to other programs.</summary>
    public static int BackgroundRate { get; set; } = 1000;

    /// <summary>If true, only a few frames per second are drawn. After an input, the full rate is used for one second.</summary>
    public static bool LowPower { get; set; }

    /// <summary>Refresh rate of the monitor. 0 if unknown.</summary>
    public static float MonitorRate { get; set; }

    /// <summary>The number of refreshes per frame. 0 if the frame rate is not a divisor of the refresh rate.</summary>
    public static int RefreshesPerFrame
    {
        get
        {
            var refreshes = MathF.Round(MonitorRate / Rate);
            return MathF.Abs(MonitorRate - refreshes * Rate) < 1 ? (int)refreshes : 0;
        }
    }

    private static bool HasFocus => Display.Window is not { Focused: false };

    /// <summary>Called for every event of the window.</summary>
    public static void Wake() => _awakeUntil = Stopwatch.GetTimestamp() + Stopwatch.Frequency;

    /// <summary>Sleeps until the next frame is due. The schedule is reset after a delay of more than one frame.</summary>
    public static void Wait()
    {
        var length = Stopwatch.Frequency / Rate;
        var now = Stopwatch.GetTimestamp();
        if (LowPower && now > _awakeUntil)
        {
            SDL_WaitEventTimeout(null, LowPowerIntervalMs);
            return;
        }

        _nextFrameTime += length;
        var early = _nextFrameTime - now;

        // With vertical synchronization, the monitor's rate differs slightly from the nominal one, so only frames that are much too
        // early are delayed.
        var slack = RefreshesPerFrame > 0 ? length / (2 * RefreshesPerFrame) : 0;
        if (Math.Abs(early) > length || (RefreshesPerFrame > 0 && early <= slack))
            _nextFrameTime = now;
        else if (early > 0)
            SDL_DelayPrecise((ulong)(early * (1e9 / Stopwatch.Frequency)));
    }
}

using System.Diagnostics;
using static SDL.SDL3;

namespace Skirmish.Engine;

/// <summary>
/// Keeps the number of frames a second. It is part of how the game feels: smoothing, blinking and scrolling count frames.
/// </summary>
public static unsafe class FrameLimiter
{
    private const int RestMs = 100;

    private static long _due;
    private static long _awakeUntil;

    /// <summary>Frames a second.</summary>
    public static int Rate
    {
        get => Stopwatch.GetTimestamp() > _awakeUntil ? Math.Min(field, IsWatched ? CalmRate : AwayRate) : field;
        set => field = Math.Clamp(value, 1, 1000);
    } = 30;

    /// <summary>No more than these while the player does nothing: what only swings and blinks needs no more.</summary>
    public static int CalmRate { get; set; } = 1000;

    /// <summary>No more than these while he is at another program, which may need the machine.</summary>
    public static int AwayRate { get; set; } = 1000;

    /// <summary>
    /// Nothing goes on that is worth more than a few frames a second. Whatever the player does is answered at once, and a second
    /// later there is rest again.
    /// </summary>
    public static bool Resting { get; set; }

    /// <summary>Pictures a second that the monitor shows; 0 if unknown.</summary>
    public static float MonitorRate { get; set; }

    /// <summary>How many of the monitor's pictures one frame lasts; 0 if they do not go together.</summary>
    public static int Beats
    {
        get
        {
            var beats = MathF.Round(MonitorRate / Rate);
            return MathF.Abs(MonitorRate - beats * Rate) < 1 ? (int)beats : 0;
        }
    }

    private static bool IsWatched => Display.Window is not { Focused: false };

    /// <summary>Something happened to the window.</summary>
    public static void Wake() => _awakeUntil = Stopwatch.GetTimestamp() + Stopwatch.Frequency;

    /// <summary>
    /// Sleeps until the next frame is due. Frames keep to a timetable, which begins anew when one came a whole frame late.
    /// </summary>
    public static void Wait()
    {
        var length = Stopwatch.Frequency / Rate;
        var now = Stopwatch.GetTimestamp();
        if (Resting && now > _awakeUntil)
        {
            SDL_WaitEventTimeout(null, RestMs);
            return;
        }

        _due += length;
        var early = _due - now;

        // When the monitor sets the pace, its beat and ours differ by a hair: only a frame far too early is held back.
        var slack = Beats > 0 ? length / (2 * Beats) : 0;
        if (Math.Abs(early) > length || (Beats > 0 && early <= slack))
            _due = now;
        else if (early > 0)
            SDL_DelayPrecise((ulong)(early * (1e9 / Stopwatch.Frequency)));
    }
}

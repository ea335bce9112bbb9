using System.Diagnostics;

namespace Skirmish.Foundation;

/// <summary>All clocks of the program, in seconds. Whoever owns the frame moves them on once a frame.</summary>
public static class Clock
{
    private const float LongestStep = 0.3f;
    private const float LongestSmoothStep = 0.1f;

    private static readonly Stopwatch Watch = Stopwatch.StartNew();
    private static readonly float[] LastSteps = new float[5];
    private static double? _steppedTime;
    private static double _frameTime;

    /// <summary>Sum of all <see cref="Step"/>s.</summary>
    public static double Time { get; private set; }

    /// <summary>Length of this frame, 0.3 at most, times <see cref="Scale"/>.</summary>
    public static float Step { get; private set; }

    /// <summary>Length of this frame as it really was.</summary>
    public static float UnscaledStep { get; private set; }

    /// <summary>Mean of the last five frames, 0.1 at most, times <see cref="Scale"/>.</summary>
    public static float SmoothStep { get; private set; }

    public static int Frame { get; private set; }

    /// <summary>How fast scaled time runs, 0 to 100.</summary>
    public static float Scale { get; set => field = Math.Clamp(value, 0, 100); } = 1;

    /// <summary>
    /// Seconds since the program started, read at the moment of asking. Once a frame was given its length by hand, this
    /// clock moves by such frames only, so that tests and pictures never wait.
    /// </summary>
    public static double RealTime => _steppedTime ?? Watch.Elapsed.TotalSeconds;

    /// <summary>Begins a frame that is as long as the time since the last one.</summary>
    public static void Advance() => BeginFrame();

    /// <summary>Begins a frame of exactly this length.</summary>
    public static void Advance(double seconds)
    {
        _steppedTime = _frameTime + seconds;
        BeginFrame();
    }

    private static void BeginFrame()
    {
        UnscaledStep = (float)(RealTime - _frameTime);
        _frameTime = RealTime;

        Step = Math.Min(UnscaledStep, LongestStep) * Scale;
        Time += Step;

        LastSteps[Frame % LastSteps.Length] = UnscaledStep;
        Frame++;
        SmoothStep = Math.Min(LastSteps.Sum() / Math.Min(Frame, LastSteps.Length), LongestSmoothStep) * Scale;
    }
}

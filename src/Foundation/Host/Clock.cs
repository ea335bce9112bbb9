using System.Diagnostics;

namespace Skirmish.Foundation;

/// <summary>The program's clocks, in seconds. The main loop advances them once per frame.</summary>
public static class Clock
{
    private const float MaxStep = 0.3f;
    private const float MaxSmoothStep = 0.1f;

    private static readonly Stopwatch Watch = Stopwatch.StartNew();
    private static readonly float[] LastSteps = new float[5];
    private static double? _steppedTime;
    private static double _frameTime;

    /// <summary>Sum of all <see cref="DeltaTime"/>s.</summary>
    public static double Time { get; private set; }

    /// <summary>Length of this frame, at most 0.3, multiplied by <see cref="Scale"/>.</summary>
    public static float DeltaTime { get; private set; }

    /// <summary>Actual length of this frame.</summary>
    public static float UnscaledDeltaTime { get; private set; }

    /// <summary>Average of the last five frames, at most 0.1, multiplied by <see cref="Scale"/>.</summary>
    public static float SmoothDeltaTime { get; private set; }

    public static int Frame { get; private set; }

    /// <summary>Speed of scaled time, from 0 to 100.</summary>
    public static float Scale { get; set => field = Math.Clamp(value, 0, 100); } = 1;

    /// <summary>
    /// Current time in seconds since the program started. After <see cref="Advance(double)"/> was called, it only changes with such
    /// frames, so that tests and screenshots never wait.
    /// </summary>
    public static double RealTime => _steppedTime ?? Watch.Elapsed.TotalSeconds;

    /// <summary>Starts a frame with the time since the last one.</summary>
    public static void Advance() => BeginFrame();

    /// <summary>Starts a frame with a given length.</summary>
    public static void Advance(double seconds)
    {
        _steppedTime = _frameTime + seconds;
        BeginFrame();
    }

    private static void BeginFrame()
    {
        UnscaledDeltaTime = (float)(RealTime - _frameTime);
        _frameTime = RealTime;

        DeltaTime = Math.Min(UnscaledDeltaTime, MaxStep) * Scale;
        Time += DeltaTime;

        LastSteps[Frame % LastSteps.Length] = UnscaledDeltaTime;
        Frame++;
        SmoothDeltaTime = Math.Min(LastSteps.Sum() / Math.Min(Frame, LastSteps.Length), MaxSmoothStep) * Scale;
    }
}

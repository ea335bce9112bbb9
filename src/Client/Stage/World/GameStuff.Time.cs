namespace Skirmish.Client;

/// <content>Time values for rendering, which takes place between two simulation frames.</content>
public static partial class GameStuff
{
    private const int VeryLowFpsLimit = 26;

    private static double _frameStartTime;
    private static double _frameTimeBudget = 10;
    private static bool _frameTimeOver;

    /// <summary>True if there was a simulation frame since the last rendered one.</summary>
    public static bool FrameChanged { get; private set; }
    public static int CurrentFrame { get; private set; } = -1;
    public static int MsPerFrame { get; private set; } = 100;
    public static float SecPerFrame => MsPerFrame / 1000f;
    public static float TimePerFrame => SecPerFrame;
    public static long CurrentTimeMs { get; private set; }
    public static float CurretnTimeSec => CurrentTimeMs / 1000f;

    /// <summary>Seconds since the start of the program, updated once per rendered frame.</summary>
    public static float TotalTime { get; private set; }
    public static float DeltaTime { get; private set; }

    /// <summary>Seconds since the last simulation frame.</summary>
    public static float FrameOffsetTime { get; private set; }

    /// <summary>The progress between two simulation frames, from 0 to 1.</summary>
    public static float FrameProgress { get; private set; }

    /// <summary>The battle's time in seconds, interpolated between simulation frames.</summary>
    public static float LogicTotalTime { get; private set; }

    public static float AvgFps { get; private set; } = 30;

    /// <summary>True if the frame rate is so low that some details must be omitted.</summary>
    public static bool LowFps { get; private set; }
    public static bool VeryLowFps { get; private set; }

    /// <summary>The number of models created in this frame, and the number requested.</summary>
    public static int FrameInitModelCnt, FrameWantInitModelCnt;

    /// <summary>
    /// True while less than half of the frame time is used, so that optional work can run. Stays false until the next frame once the
    /// time is used up.
    /// </summary>
    public static bool FrameHasTime
    {
        get
        {
            _frameTimeOver |= Clock.RealTime - _frameStartTime > _frameTimeBudget;
            return !_frameTimeOver;
        }
    }

    public static void BeginFrame()
    {
        _frameTimeOver = false;
        _frameStartTime = Clock.RealTime;
        _frameTimeBudget = 0.5 / FrameLimiter.Rate;
        FrameInitModelCnt = FrameWantInitModelCnt = 0;
    }

    public static void RefreshTimeInfo()
    {
        if (GameContext?.FrameSynchr is not { } synchr)
            return;

        FrameChanged = synchr.CurrentFrame != CurrentFrame;
        CurrentFrame = synchr.CurrentFrame;
        MsPerFrame = synchr.MsPerFrame;
        CurrentTimeMs = synchr.CurrentTimeMs;
        TotalTime = (float)Clock.RealTime;
        DeltaTime = Clock.DeltaTime;
        FrameOffsetTime = synchr.FrameOffsetTime;
        FrameProgress = FrameOffsetTime / synchr.SecondPerFrame;
        LogicTotalTime = FrameOffsetTime + CurretnTimeSec;
        RefreshRate();
    }

    private static void RefreshRate()
    {
        if (Clock.UnscaledDeltaTime > 0 && !FrameLimiter.LowPower)
            AvgFps = float.Lerp(AvgFps, 1 / Clock.UnscaledDeltaTime, 0.3f);
        LowFps = AvgFps < FrameLimiter.Rate - 10;
        VeryLowFps = LowFps && AvgFps < VeryLowFpsLimit;
    }

    private static void ResetTime()
    {
        FrameChanged = LowFps = VeryLowFps = _frameTimeOver = false;
        CurrentFrame = -1;
        MsPerFrame = 100;
        CurrentTimeMs = 0;
        TotalTime = DeltaTime = FrameOffsetTime = LogicTotalTime = 0;
        _frameStartTime = 0;
        _frameTimeBudget = 10;
        FrameInitModelCnt = FrameWantInitModelCnt = 0;
        AvgFps = FrameLimiter.Rate;
    }
}

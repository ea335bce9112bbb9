namespace Skirmish.Client;

/// <content>The clock of the picture: the drawn frame lies somewhere between two frames of the battle.</content>
public static partial class GameStuff
{
    private const int FullRate = 26;

    private static double _frameStartTime;
    private static double _framePreferTime = 10;
    private static bool _frameTimeOver;

    /// <summary>The battle went on since the last drawn frame.</summary>
    public static bool FrameChanged { get; private set; }
    public static int CurrentFrame { get; private set; } = -1;
    public static int MsPerFrame { get; private set; } = 100;
    public static float SecPerFrame => MsPerFrame / 1000f;
    public static float TimePerFrame => SecPerFrame;
    public static long CurrentTimeMs { get; private set; }
    public static float CurretnTimeSec => CurrentTimeMs / 1000f;

    /// <summary>Real seconds since the program started, as of this drawn frame.</summary>
    public static float TotalTime { get; private set; }
    public static float DeltaTime { get; private set; }

    /// <summary>Seconds since the battle's last frame.</summary>
    public static float FrameOffsetTime { get; private set; }

    /// <summary>The same as a share of a frame, 0 to 1.</summary>
    public static float FrameProgress { get; private set; }

    /// <summary>The battle's seconds, running evenly.</summary>
    public static float LogicTotalTime { get; private set; }

    public static float AvgFps { get; private set; } = 30;

    /// <summary>Details are left out.</summary>
    public static bool LowFps { get; private set; }
    public static bool VeryLowFps { get; private set; }

    /// <summary>Models made in this frame, and those that were asked for.</summary>
    public static int FrameInitModelCnt, FrameWantInitModelCnt;

    /// <summary>
    /// Half a frame is free for work that can wait. Once it is spent, the answer stays no until the next frame.
    /// </summary>
    public static bool FrameHasTime
    {
        get
        {
            _frameTimeOver |= Clock.RealTime - _frameStartTime > _framePreferTime;
            return !_frameTimeOver;
        }
    }

    public static void BeginFrame()
    {
        _frameTimeOver = false;
        _frameStartTime = Clock.RealTime;
        _framePreferTime = 0.5 / FrameLimiter.Rate;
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
        DeltaTime = Clock.Step;
        FrameOffsetTime = synchr.FrameOffsetTime;
        FrameProgress = FrameOffsetTime / synchr.SecondPerFrame;
        LogicTotalTime = FrameOffsetTime + CurretnTimeSec;
        RefreshRate();
    }

    private static void RefreshRate()
    {
        if (Clock.UnscaledStep > 0 && !FrameLimiter.LowPower)
            AvgFps = float.Lerp(AvgFps, 1 / Clock.UnscaledStep, 0.3f);
        LowFps = AvgFps < FrameLimiter.Rate - 10;
        VeryLowFps = LowFps && AvgFps < FullRate;
    }

    private static void ResetTime()
    {
        FrameChanged = LowFps = VeryLowFps = _frameTimeOver = false;
        CurrentFrame = -1;
        MsPerFrame = 100;
        CurrentTimeMs = 0;
        TotalTime = DeltaTime = FrameOffsetTime = LogicTotalTime = 0;
        _frameStartTime = 0;
        _framePreferTime = 10;
        FrameInitModelCnt = FrameWantInitModelCnt = 0;
        AvgFps = FrameLimiter.Rate;
    }
}

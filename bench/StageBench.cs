using Skirmish.Client;
using Skirmish.Engine;
using Skirmish.Screens;

namespace Skirmish.Bench;

/// <summary>Measures a whole battle of six players off-screen: simulation, animation, user interface and rendering.</summary>
public static class StageBench
{
    private const uint Seed = 7;
    private const int Frames = 900, WarmUp = 600;

    // Ten short battles on different maps follow, to see whether memory grows. A low frame rate is sufficient for them.
    private const int Battles = 10, BattleFrames = 130;
    private const double FrameSeconds = 1 / 60.0, LongFrameSeconds = 1 / 20.0;
    private static readonly uint[] Maps = [1001, 1002, 1003, 1004, 1005, 1015];

    public static void Run()
    {
        Display.Open("Bench", 1280, 720, offscreen: true);
        GameObjectPoolMgr.CreateInstance();
        var battle = Begin(LocalBattle.DefaultMap, WarmUp);

        var times = new double[Frames];
        for (var i = 0; i < Frames; i++)
            times[i] = EngineBench.Measure(DrawFrame);
        Array.Sort(times);

        var batch = Display.Window!.Batch;
        var (bytes, calls) = (GC.GetAllocatedBytesForCurrentThread(), batch.Calls);
        for (var i = 0; i < Frames; i++)
            DrawFrame();
        (bytes, calls) = (GC.GetAllocatedBytesForCurrentThread() - bytes, batch.Calls - calls);

        StepMetrics.Print("stage.ms_per_frame", times[Frames / 2]);
        StepMetrics.Print("stage.ms_p99", times[Frames * 99 / 100]);
        StepMetrics.Print("stage.bytes_per_frame", bytes / (double)Frames);
        StepMetrics.Print("stage.draw_calls", calls / (double)Frames);
        MeasureCpu("stage.720");
        Display.Open("Bench", 1920, 1080, offscreen: true);
        MeasureCpu("stage.1080");
        var (lowResolution, _) = FeatureCost.Measure(static on => Display.HalvesWorldResolution = on, DrawFrame);
        Display.HalvesWorldResolution = false;
        StepMetrics.Print("stage.1080.cpu_ms_low_resolution", lowResolution);
        End(battle);

        for (var i = 0; i < Battles; i++)
            End(Begin(Maps[i % Maps.Length], BattleFrames, LongFrameSeconds));
        StepMetrics.Print("stage.mb_after_ten_battles", Environment.WorkingSet / 1e6);
        Display.Close();
    }

    private static LocalBattle Begin(uint map, int frames, double step = FrameSeconds)
    {
        var battle = LocalBattle.Open(Seed, map, demo: true);
        while (!battle.Running)
            DrawFrame();
        for (var i = 0; i < frames; i++)
            Frame.Run(step);
        return battle;
    }

    private static void End(LocalBattle battle)
    {
        EngineObject.Destroy(battle.SceneNode);
        DrawFrame();
    }

    // The vignette is an overlay that is not drawn at the lowest quality level.
    private static void MeasureCpu(string name)
    {
        var (withVignette, withoutVignette) = FeatureCost.Measure(UISystem.Instance.ScreenMask.SceneNode.SetActive, DrawFrame);
        StepMetrics.Print($"{name}.cpu_ms_per_frame", withVignette);
        StepMetrics.Print($"{name}.cpu_ms_without_vignette", withoutVignette);
    }

    private static void DrawFrame() => Frame.Run(FrameSeconds);
}

using Skirmish.Client;
using Skirmish.Engine;
using Skirmish.Screens;

namespace Skirmish.Bench;

/// <summary>Measures a whole battle of six players off-screen: simulation, animation, user interface and rendering.</summary>
public static class StageBench
{
    private const uint Seed = 7;
    private const int Frames = 900, WarmUp = 600;

    // Then ten short battles on different maps, to see whether memory grows. A low frame rate is sufficient.
    private const int Battles = 10, Length = 130;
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

        StepFigures.Print("stage.ms_per_frame", times[Frames / 2]);
        StepFigures.Print("stage.ms_p99", times[Frames * 99 / 100]);
        StepFigures.Print("stage.bytes_per_frame", bytes / (double)Frames);
        StepFigures.Print("stage.draw_calls", calls / (double)Frames);
        MeasurePaint("stage.720");
        Display.Open("Bench", 1920, 1080, offscreen: true);
        MeasurePaint("stage.1080");
        var (small, _) = Pair.Measure(static on => Display.PaintsWorldSmall = on, DrawFrame);
        Display.PaintsWorldSmall = false;
        StepFigures.Print("stage.1080.cpu_ms_small_world", small);
        End(battle);

        for (var i = 0; i < Battles; i++)
            End(Begin(Maps[i % Maps.Length], Length, LongFrameSeconds));
        StepFigures.Print("stage.mb_after_ten_battles", Environment.WorkingSet / 1e6);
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

    // The rim is an overlay that the lowest quality level leaves out.
    private static void MeasurePaint(string name)
    {
        var (all, plain) = Pair.Measure(UISystem.Instance.ScreenMask.SceneNode.SetActive, DrawFrame);
        StepFigures.Print($"{name}.cpu_ms_per_frame", all);
        StepFigures.Print($"{name}.cpu_ms_without_rim", plain);
    }

    private static void DrawFrame() => Frame.Run(FrameSeconds);
}

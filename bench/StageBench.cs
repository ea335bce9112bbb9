using Skirmish.Client;
using Skirmish.Engine;

namespace Skirmish.Bench;

/// <summary>A whole battle of six players as the window shows it, 1280 x 720, off-screen: simulation, models, screen and drawing.</summary>
public static class StageBench
{
    private const uint Seed = 7;
    private const int Frames = 900, WarmUp = 600;

    public static void Run()
    {
        Display.Open("Bench", 1280, 720, offscreen: true);
        GameObjectPoolMgr.CreateInstance();
        var battle = LocalBattle.Open(Seed, demo: true);
        while (!battle.Running)
            DrawFrame();
        for (var i = 0; i < WarmUp; i++)
            DrawFrame();

        var times = new double[Frames];
        for (var i = 0; i < Frames; i++)
            times[i] = EngineBench.Measure(DrawFrame);
        Array.Sort(times);

        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
            DrawFrame();
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;

        StepFigures.Print("stage.ms_per_frame", times[Frames / 2]);
        StepFigures.Print("stage.ms_p99", times[Frames * 99 / 100]);
        StepFigures.Print("stage.bytes_per_frame", bytes / (double)Frames);
        Display.Close();
    }

    private static void DrawFrame() => Frame.Run(1 / 60.0);
}

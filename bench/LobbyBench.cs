using Skirmish.Client;
using Skirmish.Engine;
using Skirmish.Scenes;

namespace Skirmish.Bench;

/// <summary>Measures the lobby's screens, off-screen at 1280 x 720, with sample data.</summary>
public static class LobbyBench
{
    private const int Frames = 300, WarmUp = 200;

    // The main screen, the longest list, the fullest page of the shop, and the screen with the most awards.
    private static readonly (string Name, string Screen)[] MeasuredScreens =
        [("hall", "UIHallMain"), ("list", "UIHallBag"), ("shop", "UIHallMall"), ("passport", "UIHallBattlePassport")];

    public static void Run()
    {
        Display.Open("Bench", 1280, 720, offscreen: true);
        Boot.CreateInstance();
        foreach (var (name, screen) in MeasuredScreens)
        {
            if (Gallery.Open(screen))
                Measure($"lobby.{name}");
        }
        StepMetrics.Print("lobby.open_ms", MedianOpenMs());
        Display.Close();
    }

    private static void Measure(string name)
    {
        for (var i = 0; i < WarmUp; i++)
            DrawFrame();
        var (changesOnly, all) = FeatureCost.Measure(on => Display.PaintsOnlyChanges = on, DrawFrame);
        StepMetrics.Print($"{name}.cpu_ms_per_frame", changesOnly);
        StepMetrics.Print($"{name}.cpu_ms_redrawing_all", all);

        var batch = Display.Window!.Batch;
        var (bytes, calls, drawnPixels) = (GC.GetAllocatedBytesForCurrentThread(), batch.Calls, batch.DrawnPixels);
        for (var i = 0; i < Frames; i++)
            DrawFrame();
        StepMetrics.Print($"{name}.bytes_per_frame", (GC.GetAllocatedBytesForCurrentThread() - bytes) / (double)Frames);
        StepMetrics.Print($"{name}.draw_calls", (batch.Calls - calls) / (double)Frames);
        StepMetrics.Print($"{name}.redrawn_share", (batch.DrawnPixels - drawnPixels) / (double)Frames / (1280 * 720));
    }

    /// <summary>
    /// The median time to open a screen, in milliseconds. Each screen is opened twice and only the second time counts, because the first
    /// one includes loading its pictures.
    /// </summary>
    private static double MedianOpenMs()
    {
        var screens = Gallery.Screens.Where(screen => screen.StartsWith("UIHall", StringComparison.Ordinal)).ToList();
        var times = screens.Concat(screens).Select(Open).Skip(screens.Count).Order().ToList();
        return times[times.Count / 2];
    }

    private static double Open(string screen) => EngineBench.Measure(() =>
    {
        Gallery.Open(screen);
        DrawFrame();
    });

    private static void DrawFrame() => Frame.Run(1 / 30.0);
}

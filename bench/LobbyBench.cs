using Skirmish.Client;
using Skirmish.Engine;
using Skirmish.Scenes;

namespace Skirmish.Bench;

/// <summary>Measures the lobby's screens, off-screen at 1280 x 720, with sample data.</summary>
public static class LobbyBench
{
    private const int Frames = 300, WarmUp = 200;

    // The main screen, the longest list, the fullest page of the shop, and the screen with the most awards.
    private static readonly (string Name, string Screen)[] Measured =
        [("hall", "UIHallMain"), ("list", "UIHallBag"), ("shop", "UIHallMall"), ("passport", "UIHallBattlePassport")];

    public static void Run()
    {
        Display.Open("Bench", 1280, 720, offscreen: true);
        Boot.CreateInstance();
        foreach (var (name, screen) in Measured)
        {
            if (Gallery.Open(screen))
                Measure($"lobby.{name}");
        }
        StepFigures.Print("lobby.open_ms", MedianOfOpening());
        Display.Close();
    }

    private static void Measure(string name)
    {
        for (var i = 0; i < WarmUp; i++)
            DrawFrame();
        var (changes, all) = Pair.Measure(on => Display.PaintsOnlyChanges = on, DrawFrame);
        StepFigures.Print($"{name}.cpu_ms_per_frame", changes);
        StepFigures.Print($"{name}.cpu_ms_painting_all", all);

        var batch = Display.Window!.Batch;
        var (bytes, calls, painted) = (GC.GetAllocatedBytesForCurrentThread(), batch.Calls, batch.DrawnPixels);
        for (var i = 0; i < Frames; i++)
            DrawFrame();
        StepFigures.Print($"{name}.bytes_per_frame", (GC.GetAllocatedBytesForCurrentThread() - bytes) / (double)Frames);
        StepFigures.Print($"{name}.draw_calls", (batch.Calls - calls) / (double)Frames);
        StepFigures.Print($"{name}.window_painted", (batch.DrawnPixels - painted) / (double)Frames / (1280 * 720));
    }

    /// <summary>
    /// The time to open a screen. Each one is opened twice and only the second time counts, because the first one also loads its pictures.
    /// </summary>
    private static double MedianOfOpening()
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

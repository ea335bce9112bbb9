using System.Diagnostics;
using System.Numerics;
using Skirmish.Engine;

namespace Skirmish.Bench;

/// <summary>
/// Measures rendering, off-screen at 1280 x 720, with as many objects as a full battle: 2,000 moving sprites, 200 texts, and 20 animated
/// characters. For comparison, the same scene is also rendered by a general 2D library, with one call per image and text.
/// </summary>
public static class EngineBench
{
    private const int Width = 1280, Height = 720;
    private const int Frames = 200, WarmUp = 60;

    public static void Run()
    {
        Display.Open("Bench", Width, Height, offscreen: true);
        var scene = new CrowdedScene(sprites: 2000, texts: 200, characters: 20);
        using var painter = new NaivePainter(scene, Width, Height);

        var engineTimes = new double[Frames];
        var libraryTimes = new double[Frames];
        for (var i = -WarmUp; i < Frames; i++)
        {
            var (engine, library) = (Measure(() => Frame.Run(1 / 30.0)), Measure(painter.Draw));
            if (i >= 0)
                (engineTimes[i], libraryTimes[i]) = (engine, library);
        }
        Array.Sort(engineTimes);
        Array.Sort(libraryTimes);

        Print("engine.ms_per_frame", engineTimes[Frames / 2]);
        Print("engine.naive_ratio", engineTimes[Frames / 2] / libraryTimes[Frames / 2]);
        Print("engine.bytes_per_frame", BytesPerFrame());
        Print("engine.draw_calls", DrawCallsPerFrame());
        Display.Close();
    }

    /// <summary>Returns the milliseconds until the GPU has finished the frame.</summary>
    internal static double Measure(Action draw)
    {
        var start = Stopwatch.GetTimestamp();
        draw();
        // Reading a pixel waits for the GPU.
        Display.Window!.Batch.Read(null, 1, 1);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private static double BytesPerFrame()
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
            Frame.Run(1 / 30.0);
        return (double)(GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
    }

    private static double DrawCallsPerFrame()
    {
        var before = Display.Window!.Batch.Calls;
        Frame.Run(1 / 30.0);
        return Display.Window.Batch.Calls - before;
    }

    private static void Print(string name, double value) =>
        Console.WriteLine(FormattableString.Invariant($"{name}: {value:0.###}"));
}

using System.Diagnostics;
using System.Numerics;
using Skirmish.Engine;

namespace Skirmish.Bench;

/// <summary>
/// A full battle's picture, 1280 x 720, off-screen: 2,000 moving sprites, 200 texts, 20 running characters. The same picture
/// is drawn by a general painter, one call for each image and text, on the same card.
/// </summary>
public static class EngineBench
{
    private const int Width = 1280, Height = 720;
    private const int Frames = 200, WarmUp = 60;

    public static void Run()
    {
        Display.Open("Bench", Width, Height, offscreen: true);
        var crowd = new DrawnCrowd(sprites: 2000, texts: 200, characters: 20);
        using var painter = new PlainPainter(crowd, Width, Height);

        var ours = new double[Frames];
        var plain = new double[Frames];
        for (var i = -WarmUp; i < Frames; i++)
        {
            var (own, other) = (Measure(() => Frame.Run(1 / 30.0)), Measure(painter.Draw));
            if (i >= 0)
                (ours[i], plain[i]) = (own, other);
        }
        Array.Sort(ours);
        Array.Sort(plain);

        Print("engine.ms_per_frame", ours[Frames / 2]);
        Print("engine.naive_ratio", ours[Frames / 2] / plain[Frames / 2]);
        Print("engine.bytes_per_frame", BytesPerFrame());
        Print("engine.draw_calls", CallsPerFrame());
        Display.Close();
    }

    /// <summary>Milliseconds until the picture is complete.</summary>
    internal static double Measure(Action draw)
    {
        var start = Stopwatch.GetTimestamp();
        draw();
        // Reading a pixel waits until the picture is done.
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

    private static double CallsPerFrame()
    {
        var before = Display.Window!.Batch.Calls;
        Frame.Run(1 / 30.0);
        return Display.Window.Batch.Calls - before;
    }

    private static void Print(string name, double value) =>
        Console.WriteLine(FormattableString.Invariant($"{name}: {value:0.###}"));
}

namespace Skirmish.Bench;

/// <summary>
/// The same frames with and without something, in short turns: whatever else the machine does weighs on both. Counted is the processor
/// time of all threads, for without a graphics card others than the program's own paint.
/// </summary>
public static class Pair
{
    private const int Turns = 15, Frames = 20, Settling = 3;

    /// <summary>Milliseconds of processor for a frame: the medians of all turns.</summary>
    public static (double With, double Without) Measure(Action<bool> turn, Action frame)
    {
        var (with, without) = (new double[Turns], new double[Turns]);
        for (var i = 0; i < Turns; i++)
        {
            with[i] = Time(true);
            without[i] = Time(false);
        }
        turn(true);
        return (Median(with), Median(without));

        double Time(bool on)
        {
            turn(on);
            for (var i = 0; i < Settling; i++)
                frame();
            var start = Environment.CpuUsage.TotalTime;
            for (var i = 0; i < Frames; i++)
                frame();
            return (Environment.CpuUsage.TotalTime - start).TotalMilliseconds / Frames;
        }
    }

    private static double Median(double[] values) => values.Order().ElementAt(values.Length / 2);
}

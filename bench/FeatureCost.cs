namespace Skirmish.Bench;

/// <summary>
/// Measures the CPU time of frames with a feature switched on and off. Both are measured alternately in short runs, so that other processes
/// affect them equally. The time of all threads counts, because without a GPU some of them render.
/// </summary>
public static class FeatureCost
{
    private const int Runs = 15, Frames = 20, WarmUp = 3;

    /// <summary>Returns the median CPU time per frame, in milliseconds.</summary>
    public static (double With, double Without) Measure(Action<bool> toggle, Action frame)
    {
        var (with, without) = (new double[Runs], new double[Runs]);
        for (var i = 0; i < Runs; i++)
        {
            with[i] = Time(true);
            without[i] = Time(false);
        }
        toggle(true);
        return (Median(with), Median(without));

        double Time(bool on)
        {
            toggle(on);
            for (var i = 0; i < WarmUp; i++)
                frame();
            var start = Environment.CpuUsage.TotalTime;
            for (var i = 0; i < Frames; i++)
                frame();
            return (Environment.CpuUsage.TotalTime - start).TotalMilliseconds / Frames;
        }
    }

    private static double Median(double[] values) => values.Order().ElementAt(values.Length / 2);
}

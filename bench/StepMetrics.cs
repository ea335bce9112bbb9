using System.Diagnostics;

namespace Skirmish.Bench;

/// <summary>The cost of a repeated step: its duration in microseconds, and its allocated bytes.</summary>
public readonly record struct StepMetrics(double Median, double P99, double BytesPerStep)
{
    /// <summary>The first steps are not measured: they fill the pools and run before the JIT compiler has optimised the code.</summary>
    private const int WarmUp = 250;

    public static StepMetrics Measure(int steps, Action step)
    {
        for (var i = 0; i < WarmUp; i++)
            step();

        var times = new double[steps - WarmUp];
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < times.Length; i++)
        {
            var start = Stopwatch.GetTimestamp();
            step();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        }

        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Array.Sort(times);
        return new(times[times.Length / 2], times[times.Length * 99 / 100], bytes / (double)times.Length);
    }

    public void Print(string name)
    {
        Print($"{name}.us_per_step", Median);
        Print($"{name}.us_p99", P99);
        Print($"{name}.bytes_per_step", BytesPerStep);
    }

    public static void Print(string name, double value) => Console.WriteLine($"{name}: {value:0.##}");
}

using System.Diagnostics;

namespace Skirmish.Bench;

/// <summary>What many runs of one step cost: times in microseconds, and bytes allocated once everything is warm.</summary>
public readonly record struct StepFigures(double Median, double P99, double BytesPerStep)
{
    /// <summary>The first steps fill pools and let buffers grow; what they allocate does not count.</summary>
    private const int WarmUp = 200;

    public static StepFigures Measure(int steps, Action step)
    {
        var times = new double[steps];
        var bytesBefore = 0L;
        for (var i = 0; i < steps; i++)
        {
            if (i == WarmUp)
                bytesBefore = GC.GetAllocatedBytesForCurrentThread();

            var start = Stopwatch.GetTimestamp();
            step();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        }

        var bytes = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
        Array.Sort(times);
        return new(times[steps / 2], times[steps * 99 / 100], bytes / (double)(steps - WarmUp));
    }

    public void Print(string name)
    {
        Print($"{name}.us_per_step", Median);
        Print($"{name}.us_p99", P99);
        Print($"{name}.bytes_per_step", BytesPerStep);
    }

    public static void Print(string name, double value) => Console.WriteLine($"{name}: {value:0.##}");
}

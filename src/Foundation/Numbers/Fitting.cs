using System.Numerics;
using System.Runtime.InteropServices;

namespace Skirmish.Foundation;

/// <summary>Linear regression: finds the line y = ax + b with the least squared error.</summary>
public static class Fitting
{
    public static void Compute(float[] x, float[] y, int dataCnt, out float a, out float b)
    {
        Vector2[] points = [.. x.Zip(y, (px, py) => new Vector2(px, py)).Take(Math.Max(dataCnt, 1))];
        Compute(points, out a, out b);
    }

    public static void Compute(List<Vector2> data, out float a, out float b) =>
        Compute(CollectionsMarshal.AsSpan(data), out a, out b);

    /// <summary>Returns a horizontal line through the first point if all points have the same x.</summary>
    public static void Compute(ReadOnlySpan<Vector2> data, out float a, out float b)
    {
        a = 0;
        b = data[0].Y;

        float sumX = 0, sumY = 0, sumXY = 0, sumXX = 0;
        foreach (var point in data)
        {
            sumX += point.X;
            sumY += point.Y;
            sumXY += point.X * point.Y;
            sumXX += point.X * point.X;
        }

        var spread = data.Length * sumXX - sumX * sumX;
        if (data.Length == 1 || Math.Abs((double)spread) <= 0.000001)
            return;

        a = (data.Length * sumXY - sumY * sumX) / spread;
        b = (sumXX * sumY - sumXY * sumX) / spread;
    }
}

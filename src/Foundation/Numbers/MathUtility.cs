using System.Numerics;

namespace Skirmish.Foundation;

public static class MathUtility
{
    /// <summary>The prime numbers below 5000.</summary>
    public static readonly int[] PrimAry = [.. Enumerable.Range(2, 4998).Where(IsPrime)];

    private static bool IsPrime(int number)
    {
        for (var divisor = 2; divisor * divisor <= number; divisor++)
        {
            if (number % divisor == 0)
                return false;
        }

        return true;
    }

    /// <summary>The next power of two that is greater than x. 0 on overflow.</summary>
    public static uint NextPowerOfTwo(uint x) => (uint)(1UL << (32 - BitOperations.LeadingZeroCount(x)));

    public static bool IsPowerOfTwo(uint x) => BitOperations.IsPow2(x);

    /// <summary>Returns min if min is greater than max.</summary>
    public static T Clamp<T>(T v, T min, T max) where T : INumber<T> => v <= min ? min : v >= max ? max : v;

    public static T Min<T>(T f1, T f2) where T : INumber<T> => f1 <= f2 ? f1 : f2;

    public static T Max<T>(T f1, T f2) where T : INumber<T> => f1 >= f2 ? f1 : f2;

    /// <summary>The lowest value of a signed type has no positive counterpart, and is returned unchanged.</summary>
    public static T Abs<T>(T v) where T : INumber<T> => v < T.Zero ? -v : v;

    public static void Swap<T>(ref T t1, ref T t2) => (t1, t2) = (t2, t1);

    /// <summary>
    /// The position of a point relative to the line from p1 to p2: negative is left, positive is right, 0 is on the line.
    /// </summary>
    public static long EvaluatePointToLine(Vector2d p, Vector2d p1, Vector2d p2) =>
        FixedMath.FixMul(p2.x, p1.y) - FixedMath.FixMul(p1.x, p2.y)
        + FixedMath.FixMul(p2.y - p1.y, p.x) + FixedMath.FixMul(p1.x - p2.x, p.y);

    /// <summary>Points on the edges are inside. Points on the extension of the side from p2 to p3 count as inside too.</summary>
    public static bool IsPointInTriangle(Vector2d p, Vector2d p1, Vector2d p2, Vector2d p3)
    {
        var side1 = EvaluatePointToLine(p, p1, p2);
        var side2 = EvaluatePointToLine(p, p2, p3);
        return side1 * side2 >= 0 && side2 * EvaluatePointToLine(p, p3, p1) >= 0;
    }

    /// <summary>Also true if they only touch.</summary>
    public static bool IsCircleIntersectLineSeg(Vector2d p, long radius, Vector2d p1, Vector2d p2)
    {
        var direction = p2 - p1;
        var length = direction.Normalize();
        var projection = Vector2d.Dot(p - p1, direction);

        var closest = projection <= 0 ? p1 : projection >= length ? p2 : p1 + direction.FixMul(projection);
        return closest.SqrDistance(p) <= FixedMath.FixSquare(radius);
    }
}

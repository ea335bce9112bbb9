namespace Skirmish.Foundation;

/// <summary>Conversions between world and grid coordinates, and lines in the form ax + by + c = 0.</summary>
public static class FixedMathUtility
{
    public static void GetLineAbc(Vector2d p0, Vector2d dir, out long a, out long b, out long c)
    {
        a = dir.y;
        b = -dir.x;
        c = dir.Cross(p0);
    }

    /// <summary>The signed distance. Positive on the side that (a, b) points to.</summary>
    public static long PointLineDistance(Vector2d point, long a, long b, long c) => FixedMath.FixDiv(
        FixedMath.FixMul(a, point.x) + FixedMath.FixMul(b, point.y) + c,
        FixedMath.FixSqrt(FixedMath.FixSquare(a) + FixedMath.FixSquare(b)));

    public static IntVec2 ToIntVec2(Vector2d vec) => new(FixedMath.FixFloorToInt(vec.x), FixedMath.FixFloorToInt(vec.y));

    public static ShortVec2 ToShortVec2(Vector2d vec) =>
        new((short)FixedMath.FixFloorToInt(vec.x), (short)FixedMath.FixFloorToInt(vec.y));

    public static Vector2d ToVector2D(IntVec2 vec) => new(vec);

    public static Vector2d ToVector2D(ShortVec2 vec) => new(FixedMath.IntToFix(vec.x), FixedMath.IntToFix(vec.y));
}

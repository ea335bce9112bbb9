/*
 * Holds two fixed-point components and supplies their construction, component-wise arithmetic,
 * hashing and conversion to floating-point vectors. The constructor with two longs stores raw
 * values, and the others scale their input first and then end there. Addition and subtraction work
 * directly on raw values because both operands share one scale. The operators * and / expect plain
 * integers, while FixMul, FixDiv and FixScale expect fixed-point factors.
 */
using System.Globalization;
using System.Numerics;

namespace Skirmish.Foundation;

/// <summary>
/// A position or direction in the simulation, in the fixed-point numbers of <see cref="FixedMath"/>. Methods like <see
/// cref="Rotate(long)"/> change the vector, those like <see cref="Rotated(long)"/> return a new one.
/// </summary>
public partial record struct Vector2d
{
    public static readonly Vector2d Up = new(0, FixedMath.One);
    public static readonly Vector2d Right = new(FixedMath.One, 0);
    public static readonly Vector2d Down = new(0, -FixedMath.One);
    public static readonly Vector2d Left = new(-FixedMath.One, 0);
    public static readonly Vector2d One = new(FixedMath.One, FixedMath.One);
    public static readonly Vector2d Half = new(FixedMath.Half, FixedMath.Half);
    public static readonly Vector2d Negative = new(-FixedMath.One, -FixedMath.One);
    public static readonly Vector2d Zero = default;

    public long x;
    public long y;

    /// <summary>
    /// Expects values that are already scaled. Integer literals also bind to this overload, so new
    /// Vector2d(1, 0) is one raw step long, not one unit; use Right for that.
    /// </summary>
    public Vector2d(long xFixed, long yFixed)
    {
        x = xFixed;
        y = yFixed;
    }

    public Vector2d(float xFloat, float yFloat)
        : this(FixedMath.FloatToFix(xFloat), FixedMath.FloatToFix(yFloat))
    {
    }

    public Vector2d(double xDoub, double yDoub)
        : this(FixedMath.DoubleToFix(xDoub), FixedMath.DoubleToFix(yDoub))
    {
    }

    public Vector2d(Vector2 v)
        : this(v.X, v.Y)
    {
    }

    /// <summary>
    /// Drops Z; the height is lost.
    /// </summary>
    public Vector2d(Vector3 v)
        : this(v.X, v.Y)
    {
    }

    /// <summary>
    /// Counts whole units, so (1, 0) equals Right.
    /// </summary>
    public Vector2d(IntVec2 v)
        : this(FixedMath.IntToFix(v.x), FixedMath.IntToFix(v.y))
    {
    }

    /// <summary>
    /// Index 0 is x and 1 is y; any other index throws, for reading and for writing.
    /// </summary>
    public long this[int index]
    {
        readonly get => index switch
        {
            0 => x,
            1 => y,
            _ => throw new IndexOutOfRangeException(),
        };
        set
        {
            switch (index)
            {
                case 0: x = value; break;
                case 1: y = value; break;
                default: throw new IndexOutOfRangeException();
            }
        }
    }

    public void Set(long new_x, long new_y) => this = new(new_x, new_y);

    public void Set(long new_xy) => this = new(new_xy, new_xy);

    public void SetZero() => this = default;

    public readonly bool IsZero() => x == 0 && y == 0;

    public readonly bool NotZero() => !IsZero();

    public static Vector2d operator +(Vector2d a, Vector2d b) => new(a.x + b.x, a.y + b.y);

    public static Vector2d operator -(Vector2d a, Vector2d b) => new(a.x - b.x, a.y - b.y);

    public static Vector2d operator -(Vector2d v) => new(-v.x, -v.y);

    /// <summary>Multiplies with an integer. Use <see cref="FixMul"/> for a fixed-point number.</summary>
    public static Vector2d operator *(Vector2d v, int mul) => new(v.x * mul, v.y * mul);

    /// <summary>
    /// The divisor is a plain integer: 2 halves the vector. FixDiv takes a fixed-point divisor
    /// instead.
    /// </summary>
    public static Vector2d operator /(Vector2d v, int mul) =>
        new(FixedMath.Quotient(v.x, mul), FixedMath.Quotient(v.y, mul));

    /// <summary>
    /// Shifting rounds towards negative infinity, unlike integer division: -3 &gt;&gt; 1 is -2, but
    /// -3 / 2 is -1.
    /// </summary>
    public static Vector2d operator >>(Vector2d v, int shift) => new(v.x >> shift, v.y >> shift);

    public static Vector2d operator <<(Vector2d v, int shift) => new(v.x << shift, v.y << shift);

    public void Add(in Vector2d other)
    {
        x += other.x;
        y += other.y;
    }

    public void Subtract(in Vector2d other)
    {
        x -= other.x;
        y -= other.y;
    }

    public readonly Vector2d FixMul(long mag) => new(FixedMath.FixMul(x, mag), FixedMath.FixMul(y, mag));

    public readonly Vector2d FixDiv(long div) => new(FixedMath.FixDiv(x, div), FixedMath.FixDiv(y, div));

    public readonly Vector2d FixScale(long sx, long sy) => new(FixedMath.FixMul(x, sx), FixedMath.FixMul(y, sy));

    public readonly Vector2d FixScale(Vector2d s) => FixScale(s.x, s.y);

    public readonly Vector2d Abs() => new(FixedMath.Abs(x), FixedMath.Abs(y));

    /// <summary>
    /// Chooses for each component separately, so the result can differ from both inputs: (1, 5) and
    /// (3, 2) give (1, 2), the lower left corner of their bounding box.
    /// </summary>
    public static Vector2d Min(Vector2d v1, Vector2d v2) => new(FixedMath.Min(v1.x, v2.x), FixedMath.Min(v1.y, v2.y));

    public static Vector2d Max(Vector2d v1, Vector2d v2) => new(FixedMath.Max(v1.x, v2.x), FixedMath.Max(v1.y, v2.y));

    /// <summary>
    /// Limits each component on its own, which moves a point outside the rectangle to its border
    /// and may change the direction of the vector.
    /// </summary>
    public static Vector2d Clamp(Vector2d v, Vector2d min, Vector2d max) =>
        new(FixedMath.Clamp(v.x, min.x, max.x), FixedMath.Clamp(v.y, min.y, max.y));

    public readonly Vector2d Clamp(Vector2d min, Vector2d max) => Clamp(this, min, max);

    /// <summary>
    /// Different weights make the order of the components count: (1, 2) gives 45, (2, 1) gives 69.
    /// GetStateHash builds on this value, so all clients need the same weights.
    /// </summary>
    public readonly long GetLongHashCode() => x * 31 + y * 7;

    /// <summary>Part of the state hash that clients compare to detect a desync.</summary>
    public readonly int GetStateHash() => (int)(GetLongHashCode() % int.MaxValue);

    /// <summary>
    /// Depends on the current components, so a vector used as a dictionary key must not be changed
    /// while it is stored there.
    /// </summary>
    public override readonly int GetHashCode() => GetStateHash();

    public readonly Vector2 ToVector2() => new(x / FixedMath.OneF, y / FixedMath.OneF);

    public readonly Vector3 ToVector3(float z) => new(ToVector2(), z);

    /// <summary>Converts to 3D ground coordinates with height z.</summary>
    public readonly Vector3 ToVector3Xzy(float z) => new(x / FixedMath.OneF, z, y / FixedMath.OneF);

    /// <summary>
    /// Uses y twice, as height and, scaled, as depth: (2, 3) with scale 0.5 becomes (2, 3, 1.5).
    /// </summary>
    public readonly Vector3 ToVector3Xyy(float scale)
    {
        var height = FixedMath.FixToFloat(y);
        return new(FixedMath.FixToFloat(x), height, height * scale);
    }

    /// <summary>
    /// Places the point on a plane through the origin, where px and py are the slopes of z along x
    /// and y: (2, 3) with slopes 0.5 and 1 gets z = 4.
    /// </summary>
    public readonly Vector3 ToVector3xypp(float px, float py)
    {
        var (width, height) = (FixedMath.FixToFloat(x), FixedMath.FixToFloat(y));
        return new(width, height, width * px + height * py);
    }

    public readonly Vector3d ToVector3d(long z) => new(x, y, z);

    public override readonly string ToString() => $"({TwoDecimals(x)}, {TwoDecimals(y)})";

    /// <summary>
    /// Midpoints round away from zero, so 0.125 is shown as 0.13. The invariant culture keeps the
    /// decimal point the same on every system.
    /// </summary>
    private static string TwoDecimals(long f) =>
        Math.Round(FixedMath.FixToDouble(f), 2, MidpointRounding.AwayFromZero).ToString(CultureInfo.InvariantCulture);
}

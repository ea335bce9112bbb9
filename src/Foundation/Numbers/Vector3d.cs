/*
 * Holds three fixed-point components with the arithmetic that Mat3d needs for its products and
 * equations. Sums and differences use raw values, while Dot and Cross divide their products by One
 * to get back to the common scale. Normalize and Distance both rest on Length. The overloads of
 * Mul differ in meaning: an int argument is a plain factor, a long one is a fixed-point number, so
 * Mul(2) doubles the vector but Mul(2L) does not.
 */
using System.Globalization;
using System.Numerics;

namespace Skirmish.Foundation;

/// <summary>A position in the simulation with its height, in the fixed-point numbers of <see cref="FixedMath"/>.</summary>
public record struct Vector3d(long x, long y, long z)
{
    public static readonly Vector3d Front = new(0, 0, FixedMath.One);
    public static readonly Vector3d Back = new(0, 0, -FixedMath.One);
    /// <summary>
    /// Up lies on the y axis, whereas ToVector3Xzy reads z as the height.
    /// </summary>
    public static readonly Vector3d Up = new(0, FixedMath.One, 0);
    public static readonly Vector3d Right = new(FixedMath.One, 0, 0);
    public static readonly Vector3d Down = new(0, -FixedMath.One, 0);
    public static readonly Vector3d Left = new(-FixedMath.One, 0, 0);
    public static readonly Vector3d One = new(FixedMath.One, FixedMath.One, FixedMath.One);
    public static readonly Vector3d Half = new(FixedMath.Half, FixedMath.Half, FixedMath.Half);
    public static readonly Vector3d Negative = new(-FixedMath.One, -FixedMath.One, -FixedMath.One);
    public static readonly Vector3d Zero = default;

    public long x = x;
    public long y = y;
    public long z = z;

    public Vector3d(Vector3 v)
        : this(FixedMath.FloatToFix(v.X), FixedMath.FloatToFix(v.Y), FixedMath.FloatToFix(v.Z))
    {
    }

    public void Set(long new_x, long new_y, long new_z) => this = new(new_x, new_y, new_z);

    public void SetZero() => this = default;

    /// <summary>
    /// Leaves z as it is, so the height survives a move on the ground.
    /// </summary>
    public void SetVector2d(Vector2d vec2d)
    {
        x = vec2d.x;
        y = vec2d.y;
    }

    public readonly Vector2d ToVector2d() => new(x, y);

    public readonly Vector3 ToVector3() => new(x / FixedMath.OneF, y / FixedMath.OneF, z / FixedMath.OneF);

    /// <summary>Converts to 3D coordinates, where y is the height.</summary>
    public readonly Vector3 ToVector3Xzy() => new(x / FixedMath.OneF, z / FixedMath.OneF, y / FixedMath.OneF);

    public static Vector3d operator +(Vector3d a, Vector3d b) => new(a.x + b.x, a.y + b.y, a.z + b.z);

    public static Vector3d operator -(Vector3d a, Vector3d b) => new(a.x - b.x, a.y - b.y, a.z - b.z);

    public static Vector3d operator -(Vector3d v) => new(-v.x, -v.y, -v.z);

    /// <summary>Multiplies with an integer. Use <see cref="FixMul"/> for a fixed-point number.</summary>
    public static Vector3d operator *(Vector3d v, long mul) => new(v.x * mul, v.y * mul, v.z * mul);

    /// <summary>
    /// The divisor is a plain integer, not a fixed-point number.
    /// </summary>
    public static Vector3d operator /(Vector3d v, long mul) =>
        new(FixedMath.Quotient(v.x, mul), FixedMath.Quotient(v.y, mul), FixedMath.Quotient(v.z, mul));

    /// <summary>
    /// Moves only x and y; the height stays.
    /// </summary>
    public void Add(in Vector2d other)
    {
        x += other.x;
        y += other.y;
    }

    public void Add(in Vector3d other) => this += other;

    /// <summary>Multiplies with a fixed-point number.</summary>
    public void Mul(long f1) => this = FixMul(f1);

    /// <summary>Multiplies with an integer.</summary>
    public void Mul(int i) => this *= i;

    public readonly Vector3d FixMul(long mag) =>
        new(FixedMath.FixMul(x, mag), FixedMath.FixMul(y, mag), FixedMath.FixMul(z, mag));

    /// <summary>
    /// Divides once after adding, which loses less than cutting off each product. The raw sum must
    /// fit into a long.
    /// </summary>
    public static long Dot(Vector3d v1, Vector3d v2) => (v1.x * v2.x + v1.y * v2.y + v1.z * v2.z) / FixedMath.One;

    /// <summary>
    /// Right and Up give Front; swapping the operands flips the sign of the result.
    /// </summary>
    public static Vector3d Cross(Vector3d a, Vector3d b) => new(
        (a.y * b.z - a.z * b.y) / FixedMath.One,
        (a.z * b.x - a.x * b.z) / FixedMath.One,
        (a.x * b.y - a.y * b.x) / FixedMath.One);

    public void Normalize()
    {
        // The length must be taken before any component is replaced, since all three are divided
        // by the same old value.
        var length = Length();
        this = new(FixedMath.FixDiv(x, length), FixedMath.FixDiv(y, length), FixedMath.FixDiv(z, length));
    }

    public readonly long Distance(Vector3d other) => (other - this).Length();

    /// <summary>
    /// FixSquare brings each square back to the common scale before the sum, as FixSqrt expects a
    /// fixed-point number.
    /// </summary>
    private readonly long Length() =>
        FixedMath.FixSqrt(FixedMath.FixSquare(x) + FixedMath.FixSquare(y) + FixedMath.FixSquare(z));

    /// <summary>
    /// Different weights make the order of the components count: (1, 2, 3) gives 31 + 14 + 33 = 78,
    /// (3, 2, 1) gives 118.
    /// </summary>
    public readonly long LongStateHash => x * 31 + y * 7 + z * 11;

    /// <summary>Part of the state hash that clients compare to detect a desync.</summary>
    public readonly int StateHash => (int)(LongStateHash % int.MaxValue);

    /// <summary>
    /// Changes with the components, so do not modify a vector while it serves as a dictionary key.
    /// </summary>
    public override readonly int GetHashCode() => StateHash;

    /// <summary>
    /// Prints the components without rounding, and with a decimal point in every culture.
    /// </summary>
    public override readonly string ToString() => string.Create(
        CultureInfo.InvariantCulture, $"({FixedMath.FixToDouble(x)}, {FixedMath.FixToDouble(y)}, {FixedMath.FixToDouble(z)})");
}

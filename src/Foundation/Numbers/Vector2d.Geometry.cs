/*
 * Builds geometry on raw long products, which carry the scale One twice and are divided by One to
 * return to fixed-point numbers. Such products and their sums must fit into a long. Magnitude
 * takes the root of a value scaled by One, hence its factor SqrtOne; the normalizing methods
 * divide by that length. Rotations go through Rotated(cos, sin) and interpolation through
 * LerpNoClamp, and the methods that change the vector assign the result of those that return one.
 */
namespace Skirmish.Foundation;

// Lengths, directions, rotations and interpolation. A rotation is stored as the vector (cosine, sine).
public partial record struct Vector2d
{
    /// <summary>
    /// Adds both products before the single division, so the fraction is cut off only once.
    /// </summary>
    public static long Dot(Vector2d v1, Vector2d v2) => (v1.x * v2.x + v1.y * v2.y) / FixedMath.One;

    public readonly long Dot(Vector2d other) => Dot(this, other);

    public readonly long AbsDot(Vector2d other) => FixedMath.Abs(x * other.x + y * other.y) / FixedMath.One;

    /// <summary>
    /// Positive if v2 lies counterclockwise from v1: Right and Up give One, Up and Right give -One.
    /// </summary>
    public static long Cross(Vector2d v1, Vector2d v2) => (v1.x * v2.y - v1.y * v2.x) / FixedMath.One;

    public readonly long Cross(Vector2d other) => Cross(this, other);

    /// <summary>
    /// Vector times number: a quarter turn clockwise, scaled by s. Right with s = One becomes Down.
    /// </summary>
    public readonly Vector2d Cross(long s) => new(FixedMath.FixMul(s, y), FixedMath.FixMul(-s, x));

    /// <summary>
    /// Number times vector turns the other way: Right with s = One becomes Up. The order of the
    /// arguments therefore matters.
    /// </summary>
    public static Vector2d Cross(long s, Vector2d a) => new(FixedMath.FixMul(-s, a.y), FixedMath.FixMul(s, a.x));

    public static Vector2d Cross(Vector2d v, long s) => new(FixedMath.FixMul(s, v.y), s * v.x / -FixedMath.One);

    public readonly long SqrMagnitude() => FastMagnitude() / FixedMath.One;

    /// <summary>The squared length without the division by One. Only for comparing lengths.</summary>
    public readonly long FastMagnitude() => x * x + y * y;

    /// <summary>The length with a precision of 0.001.</summary>
    public readonly long Magnitude() => FixedMath.IntegerSqrt(SqrMagnitude()) * FixedMath.SqrtOne;

    public static long SqrDistance(Vector2d v, Vector2d other) => (v - other).SqrMagnitude();

    public readonly long SqrDistance(Vector2d other) => SqrDistance(this, other);

    /// <summary>
    /// Returns the squared distance in the scale of FastMagnitude, so compare it only with values
    /// of that scale, not with a Distance or SqrDistance.
    /// </summary>
    public readonly long FastDistance(Vector2d other) => (this - other).FastMagnitude();

    public readonly long FastDistance(long otherX, long otherY) => FastDistance(new(otherX, otherY));

    public static long Distance(Vector2d v, Vector2d other) => (v - other).Magnitude();

    public readonly long Distance(Vector2d other) => Distance(this, other);

    /// <summary>Normalizes the vector, and returns its previous length. Vectors shorter than 0.001 do not change.</summary>
    public long Normalize()
    {
        var mag = Magnitude();
        // A length of 0 cannot be a divisor, and a length of One needs no scaling.
        if (mag != 0 && mag != FixedMath.One)
            this = Scaled(FixedMath.One, mag);

        return mag;
    }

    public void Normalize(out long mag) => mag = Normalize();

    /// <summary>
    /// Gives Zero where Normalize would leave a very short vector as it is.
    /// </summary>
    public readonly Vector2d Normalized
    {
        get
        {
            var copy = this;
            return copy.Normalize() == 0 ? Zero : copy;
        }
    }

    /// <summary>
    /// Keeps the vector if its length is 0, while GetNormalizeTo returns Zero in that case.
    /// </summary>
    public void NormalizeTo(long mag)
    {
        var old = Magnitude();
        if (old != 0)
            this = Scaled(mag, old);
    }

    public readonly Vector2d GetNormalizeTo(long mag)
    {
        var old = Magnitude();
        return old == 0 ? Zero : Scaled(mag, old);
    }

    /// <summary>
    /// Multiplies before dividing to keep precision: 3 * 10 / 4 is 7, but 3 / 4 * 10 would be 0.
    /// </summary>
    private readonly Vector2d Scaled(long mul, long div) => new(x * mul / div, y * mul / div);

    /// <summary>Normalizes approximately, without a square root. Only for vectors without negative components.</summary>
    public void FastNormalize()
    {
        // Estimates the length as the larger component plus half of the smaller: (30, 40) gives
        // 55, where the exact length is 50.
        var estimate = x <= y ? x / 2 + y : y / 2 + x;
        this = FixDiv(estimate).FixMul(894454);
    }

    public static Vector2d CreateRotation(long angle)
    {
        // FixSinCos yields the sine first, but the rotation vector stores the cosine first.
        FixedMath.FixSinCos(angle, out var sin, out var cos);
        return new(cos, sin);
    }

    /// <summary>
    /// Turns counterclockwise for a positive sine: Right with cosine 0 and sine One becomes Up. The
    /// pair must have length One, or the vector is scaled too.
    /// </summary>
    public readonly Vector2d Rotated(long cos, long sin) =>
        new((cos * x - sin * y) / FixedMath.One, (cos * y + sin * x) / FixedMath.One);

    public readonly Vector2d Rotated(Vector2d rotation) => Rotated(rotation.x, rotation.y);

    public readonly Vector2d Rotated(long angle) => Rotated(CreateRotation(angle));

    public void Rotate(long cos, long sin) => this = Rotated(cos, sin);

    public void Rotate(long angle) => this = Rotated(angle);

    /// <summary>
    /// Negating the sine gives the opposite angle, which undoes Rotate with the same pair.
    /// </summary>
    public void RotateInverse(long cos, long sin) => this = Rotated(cos, -sin);

    public void RotateRight() => this = rotatedRight;

    /// <summary>
    /// An exact quarter turn clockwise, without rounding.
    /// </summary>
    public readonly Vector2d rotatedRight => new(y, -x);

    public readonly Vector2d rotatedLeft => new(-y, x);

    // Despite their names, both only swap the components.
    public readonly Vector2d ToDirection() => new(y, x);

    public readonly Vector2d ToRotation() => new(y, x);

    public readonly long ToAngle() => FixedMath.FixAtan2(y, x);

    /// <summary>Reflects the vector across the axis v, which must be normalized.</summary>
    public void Reflect(Vector2d v) => Reflect(v.x, v.y, Dot(v));

    /// <summary>
    /// Computes 2 * projection * axis - vector, which keeps the part along the axis and flips the
    /// rest: (3, 4) across Right becomes (3, -4). The projection must be the dot product of this
    /// vector with the axis.
    /// </summary>
    public void Reflect(long axisX, long axisY, long projection) =>
        Set(2 * FixedMath.FixMul(axisX, projection) - x, 2 * FixedMath.FixMul(axisY, projection) - y);

    public readonly Vector2d Reflected(Vector2d v)
    {
        var copy = this;
        copy.Reflect(v);
        return copy;
    }

    /// <summary>
    /// Limits the amount to the range from 0 to One, and returns the end points exactly.
    /// </summary>
    public static Vector2d Lerp(Vector2d src, Vector2d target, long amount)
    {
        if (amount >= FixedMath.One)
            return target;

        return amount <= 0 ? src : LerpNoClamp(src, target, amount);
    }

    public readonly Vector2d Lerped(Vector2d target, long amount) => Lerp(this, target, amount);

    public void Lerp(Vector2d target, long amount) => this = Lerped(target, amount);

    public void Lerp(long targetx, long targety, long amount) => this = Lerped(new(targetx, targety), amount);

    /// <summary>
    /// The two weights add up to One. An amount outside 0 to One extrapolates: from 10 to 20 with
    /// an amount of 2.0 gives -10 + 40 = 30.
    /// </summary>
    public static Vector2d LerpNoClamp(Vector2d src, Vector2d target, long amount)
    {
        var rest = FixedMath.One - amount;
        return new((src.x * rest + target.x * amount) / FixedMath.One, (src.y * rest + target.y * amount) / FixedMath.One);
    }

    public readonly Vector2d LerpedNoClamp(Vector2d target, long amount) => LerpNoClamp(this, target, amount);

    public void LerpNoClamp(Vector2d target, long amount) => this = LerpedNoClamp(target, amount);

    public void LerpNoClamp(long targetx, long targety, long amount) => this = LerpedNoClamp(new(targetx, targety), amount);
}

/*
 * Stores four fixed-point entries, where the first digit of a name is the row and the second the
 * column. Constructors and Set fill them from columns, single entries or an angle, and the Col and
 * Row properties read and write the same fields. GetInverse and Solve both divide by Det, while
 * FixMul and FixMulT apply the matrix to a vector.
 */
namespace Skirmish.Foundation;

/// <summary>A 2×2 matrix of fixed-point numbers, for rotations and linear equations.</summary>
public record struct Mat2d(long v11, long v12, long v21, long v22)
{
    public static readonly Mat2d Identity = new(FixedMath.One, 0, 0, FixedMath.One);

    public long v11 = v11;
    public long v12 = v12;
    public long v21 = v21;
    public long v22 = v22;

    public Mat2d(Vector2d c1, Vector2d c2)
        : this(c1.x, c2.x, c1.y, c2.y)
    {
    }

    public Mat2d(long angle)
        : this(Vector2d.CreateRotation(angle))
    {
    }

    /// <summary>
    /// Takes the rotation vector as a parameter so that it is computed once and serves for both
    /// columns.
    /// </summary>
    private Mat2d(Vector2d rotation)
        : this(rotation, rotation.rotatedLeft)
    {
    }

    public Vector2d Col1
    {
        readonly get => new(v11, v21);
        set => (v11, v21) = (value.x, value.y);
    }

    public Vector2d Col2
    {
        readonly get => new(v12, v22);
        set => (v12, v22) = (value.x, value.y);
    }

    public Vector2d Row1
    {
        readonly get => new(v11, v12);
        set => (v11, v12) = (value.x, value.y);
    }

    public Vector2d Row2
    {
        readonly get => new(v21, v22);
        set => (v21, v22) = (value.x, value.y);
    }

    /// <summary>
    /// Each product is truncated to millionths, so tiny entries can give 0: with v11 = v22 = 500
    /// and zeros elsewhere, 250000 / 1000000 is 0, and the matrix counts as singular.
    /// </summary>
    public readonly long Det => FixedMath.FixMul(v11, v22) - FixedMath.FixMul(v12, v21);

    public void Set(Vector2d c1, Vector2d c2) => this = new(c1, c2);

    public void Set(long a11, long a12, long a21, long a22) => this = new(a11, a12, a21, a22);

    public void Set(long angle) => this = new(angle);

    public void SetIdentity() => this = Identity;

    /// <summary>
    /// Reads only the first column, so the result is meaningful only for rotations, possibly with a
    /// positive scale.
    /// </summary>
    public readonly long GetAngle() => FixedMath.FixAtan2(v21, v11);

    /// <summary>Returns a matrix of zeros if there is no inverse.</summary>
    public readonly Mat2d GetInverse()
    {
        // FixInv returns 0 for a determinant of 0, which turns all four products below into 0.
        var inv = FixedMath.FixInv(Det);
        return new(FixedMath.FixMul(inv, v22), -FixedMath.FixMul(v12, inv), -FixedMath.FixMul(v21, inv), FixedMath.FixMul(v11, inv));
    }

    /// <summary>Solves the equation M * x = b. Returns zero if there is no unique solution.</summary>
    public readonly Vector2d Solve(Vector2d b)
    {
        // Cramer's rule, without building the inverse. For the diagonal 2, 4 and b = (2, 4), Det
        // is 8, inv is 125000 and the result is (1, 1).
        var inv = FixedMath.FixInv(Det);
        return new(
            FixedMath.FixMul(inv, FixedMath.FixMul(v22, b.x) - FixedMath.FixMul(v12, b.y)),
            FixedMath.FixMul(inv, FixedMath.FixMul(v11, b.y) - FixedMath.FixMul(v21, b.x)));
    }

    public static Mat2d operator +(Mat2d a, Mat2d b) => new(a.v11 + b.v11, a.v12 + b.v12, a.v21 + b.v21, a.v22 + b.v22);

    public readonly Vector2d FixMul(Vector2d v) => new(Row1.Dot(v), Row2.Dot(v));

    /// <summary>Multiplies with the transposed matrix. For a rotation, this is the inverse.</summary>
    public readonly Vector2d FixMulT(Vector2d v) => new(Col1.Dot(v), Col2.Dot(v));
}

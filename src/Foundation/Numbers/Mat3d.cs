/*
 * Stores a 3×3 matrix in nine fixed-point fields and treats it as three column vectors. Products
 * reduce to dot products with the columns: FixMulT takes them directly, while FixMul transposes
 * first, so that rows become columns. Solve33 works on the full matrix, whereas Det and Solve22
 * hand the upper left four fields to a Mat2d. The setters replace fields of the struct itself, so
 * a change to a copy does not reach the source.
 */
namespace Skirmish.Foundation;

/// <summary>A 3×3 matrix of fixed-point numbers.</summary>
public record struct Mat3d(long v11, long v12, long v13, long v21, long v22, long v23, long v31, long v32, long v33)
{
    /// <summary>
    /// The first digit is the row, the second the column.
    /// </summary>
    public long v11 = v11;
    public long v12 = v12;
    public long v13 = v13;
    public long v21 = v21;
    public long v22 = v22;
    public long v23 = v23;
    public long v31 = v31;
    public long v32 = v32;
    public long v33 = v33;

    /// <summary>
    /// Takes columns but passes fields on row by row, so c1.y ends up in v21, not v12.
    /// </summary>
    public Mat3d(Vector3d c1, Vector3d c2, Vector3d c3)
        : this(c1.x, c2.x, c3.x, c1.y, c2.y, c3.y, c1.z, c2.z, c3.z)
    {
    }

    public Vector3d Col1
    {
        readonly get => new(v11, v21, v31);
        set => (v11, v21, v31) = (value.x, value.y, value.z);
    }

    public Vector3d Col2
    {
        readonly get => new(v12, v22, v32);
        set => (v12, v22, v32) = (value.x, value.y, value.z);
    }

    public Vector3d Col3
    {
        readonly get => new(v13, v23, v33);
        set => (v13, v23, v33) = (value.x, value.y, value.z);
    }

    /// <summary>The determinant of the upper left 2×2 matrix, as used by <see cref="Solve22"/>.</summary>
    public readonly long Det => UpperLeft.Det;

    private readonly Mat2d UpperLeft => new(v11, v12, v21, v22);

    public void Set(Vector3d c1, Vector3d c2, Vector3d c3) => this = new(c1, c2, c3);

    public void Set(long a11, long a12, long a13, long a21, long a22, long a23, long a31, long a32, long a33) =>
        this = new(a11, a12, a13, a21, a22, a23, a31, a32, a33);

    public void SetZero() => this = default;

    /// <summary>
    /// The three vectors have length FixedMath.One, so the diagonal holds One and not the raw
    /// number 1.
    /// </summary>
    public void SetIdentity() => this = new(Vector3d.Right, Vector3d.Up, Vector3d.Front);

    public readonly Vector3d FixMul(Vector3d v) => Transposed().FixMulT(v);

    /// <summary>Multiplies with the transposed matrix.</summary>
    public readonly Vector3d FixMulT(Vector3d v) => new(Vector3d.Dot(Col1, v), Vector3d.Dot(Col2, v), Vector3d.Dot(Col3, v));

    private readonly Mat3d Transposed() => new(v11, v21, v31, v12, v22, v32, v13, v23, v33);

    /// <summary>Solves the equation M * x = b. Returns zero if there is no unique solution.</summary>
    public readonly Vector3d Solve33(Vector3d b)
    {
        // The triple product of the columns is the determinant of the whole matrix, unlike Det.
        var det = Vector3d.Dot(Col1, Vector3d.Cross(Col2, Col3));
        // Cramer's rule: each unknown is the determinant with its column replaced by b, divided by
        // det. With 2 on the diagonal and b = (4, 6, 8), x is 16 / 8 = 2.
        return new(
            FixedMath.FixDiv(Vector3d.Dot(b, Vector3d.Cross(Col2, Col3)), det),
            FixedMath.FixDiv(Vector3d.Dot(Col1, Vector3d.Cross(b, Col3)), det),
            FixedMath.FixDiv(Vector3d.Dot(Col1, Vector3d.Cross(Col2, b)), det));
    }

    /// <summary>Like <see cref="Solve33"/>, for the upper left 2×2 matrix.</summary>
    public readonly Vector2d Solve22(Vector2d b) => UpperLeft.Solve(b);
}

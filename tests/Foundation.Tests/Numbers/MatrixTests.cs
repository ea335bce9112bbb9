/*
 * Checks fixed-point matrices and transforms: rotation, inversion and solving equations. The
 * equation tests multiply a known solution by a matrix and expect to get the solution back, and a
 * matrix that has no inverse must give a zero vector. Matrix components are passed row by row.
 */
namespace Skirmish.Foundation.Tests;

public class MatrixTests
{
    [Fact]
    public void A_rotation_matrix_keeps_the_rounding_errors_of_sine_and_cosine()
    {
        Assert.Equal(Mat2d.Identity, new Mat2d(0L));
        Assert.Equal(new(0, -1000004, 1000004, 0), new Mat2d(1570796));
        // The column holds cosine and sine. The cosine is the coarse one of FixSinCos, 707000, and
        // not the 707107 of FixCos.
        Assert.Equal(new Vector2d(707000, 707107), new Mat2d(785398).Col1);
        // The approximated arctangent does not return the angle that was put in, 785398.
        Assert.Equal(789613, new Mat2d(785398).GetAngle());
    }

    [Fact]
    public void A_matrix_is_inverted_and_its_equations_solved()
    {
        Assert.Equal(Mat2d.Identity, Mat2d.Identity.GetInverse());
        Assert.Equal(new(500000, 0, 0, 500000), new Mat2d(2000000, 0, 0, 2000000).GetInverse());

        var matrix = new Mat2d(2000000, 1000000, 0, 4000000);
        var solution = new Vector2d(3000000, -1000000);
        Assert.Equal(solution, matrix.Solve(matrix.FixMul(solution)));
        Assert.Equal(solution, matrix.GetInverse().FixMul(matrix.FixMul(solution)));
        // Both columns are equal, so the determinant is 0 and there is no single solution.
        Assert.Equal(Vector2d.Zero, new Mat2d(Vector2d.One, Vector2d.One).Solve(solution));
    }

    [Fact]
    public void Systems_of_three_linear_equations_are_solved()
    {
        var matrix = new Mat3d(2000000, 1000000, 0, 0, 4000000, 1000000, 1000000, 0, 1000000);
        var solution = new Vector3d(3000000, -1000000, 2000000);

        Assert.Equal(new(5000000, -2000000, 5000000), matrix.FixMul(solution));
        Assert.Equal(solution, matrix.Solve33(matrix.FixMul(solution)));
        // Uses just the upper left 2x2 part: 2 * 3 - 1 = 5 and 4 * -1 = -4.
        Assert.Equal(new(3000000, -1000000), matrix.Solve22(new(5000000, -4000000)));
        Assert.Equal(Vector3d.Zero, default(Mat3d).Solve33(solution));
    }

    [Fact]
    public void Transforms_can_be_inverted()
    {
        var transform = XForm2d.Identity;
        transform.Set(new(1000000, 2000000), 785398);
        var point = new Vector2d(3000000, 4000000);

        var roundTrip = transform.FixMulT(transform.FixMul(point));
        // The cosine is cut to thousandths, so turning there and back is not exact; an error of up
        // to 0.001 is accepted.
        Assert.True(roundTrip.Distance(point) <= 1000, roundTrip.ToString());
        Assert.Equal(transform.Position, transform.FixMul(Vector2d.Zero));
    }
}

namespace Skirmish.Foundation;

/// <summary>A transform in the simulation: position and rotation.</summary>
public record struct XForm2d(Vector2d Position, Mat2d R)
{
    public static readonly XForm2d Identity = new(Vector2d.Zero, Mat2d.Identity);

    public Vector2d Position = Position;
    public Mat2d R = R;

    public void SetIdentity() => this = Identity;

    public void Set(Vector2d p, long angle) => this = new(p, new Mat2d(angle));

    public readonly long GetAngle() => R.GetAngle();

    /// <summary>Converts local coordinates to world coordinates.</summary>
    public readonly Vector2d FixMul(Vector2d v) => R.FixMul(v) + Position;

    /// <summary>Converts world coordinates to local coordinates.</summary>
    public readonly Vector2d FixMulT(Vector2d v) => R.FixMulT(v - Position);
}

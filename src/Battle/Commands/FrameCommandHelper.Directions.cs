namespace Skirmish.Battle;

/// <content>
/// Directions as single numbers. Every machine, the sender's too, uses only what is unpacked, so both ways are integer
/// arithmetic.
/// </content>
public static partial class FrameCommandHelper
{
    /// <summary>The step on a full turn, counted from 1; 0 for the zero vector.</summary>
    public static uint PackDir(Vector2d dir, uint dividePart) => dir.IsZero() ? 0 : AngleStep(dir, dividePart) + 1;

    public static uint PackDirNoZero(Vector2d dir, uint dividePart) => AngleStep(dir, dividePart);

    public static Vector2d UnpackDir(uint packedDir, uint dividePart) =>
        packedDir == 0 ? Vector2d.Zero : DirectionOf(packedDir - 1, dividePart);

    /// <summary>A direction with a length up to 1. The steps are those of the squared length.</summary>
    public static uint PackDirAxis(Vector2d dirAxis, uint anglePart, uint raidusPart)
    {
        if (dirAxis.IsZero())
            return 0;

        var square = FixedMath.FixClamp01(dirAxis.SqrMagnitude());
        return AngleStep(dirAxis, anglePart) + anglePart * (uint)(square * (raidusPart - 1) / FixedMath.One);
    }

    /// <summary>A sender may pack what it likes, but nobody aims farther than 1.</summary>
    public static Vector2d UnpackDirAxis(uint packedDirAxis, uint anglePart, uint raidusPart)
    {
        if (packedDirAxis == 0)
            return Vector2d.Zero;

        var radiusStep = Math.Min(packedDirAxis / anglePart, raidusPart - 1);
        var length = FixedMath.FixSqrt(radiusStep * FixedMath.One / (raidusPart - 1));
        return DirectionOf(packedDirAxis % anglePart, anglePart).FixMul(length);
    }

    /// <summary>The nearest step; just below a full turn it is the number of steps itself.</summary>
    private static uint AngleStep(Vector2d dir, uint steps)
    {
        var turns = FixedMath.Repeat(FixedMath.FixDiv(dir.ToAngle(), FixedMath.TwoPi), FixedMath.One, 0);
        return (uint)((turns * steps + FixedMath.Half) / FixedMath.One);
    }

    private static Vector2d DirectionOf(uint step, uint steps) =>
        Vector2d.CreateRotation(FixedMath.FixMul(step * FixedMath.One / steps, FixedMath.TwoPi));
}

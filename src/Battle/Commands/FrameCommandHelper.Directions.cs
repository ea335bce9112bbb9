namespace Skirmish.Battle;

/// <content>
/// Packs directions into integers. All clients, including the sender, use the unpacked value, so both conversions use integer arithmetic.
/// </content>
public static partial class FrameCommandHelper
{
    /// <summary>The index of the angle step, counted from 1. 0 for the zero vector.</summary>
    public static uint PackDir(Vector2d dir, uint dividePart) => dir.IsZero() ? 0 : AngleStep(dir, dividePart) + 1;

    public static uint PackDirNoZero(Vector2d dir, uint dividePart) => AngleStep(dir, dividePart);

    public static Vector2d UnpackDir(uint packedDir, uint dividePart) =>
        packedDir == 0 ? Vector2d.Zero : DirectionOf(packedDir - 1, dividePart);

    /// <summary>Packs a vector with a length of up to 1. The steps divide the square of the length, not the length itself.</summary>
    public static uint PackDirAxis(Vector2d dirAxis, uint anglePart, uint raidusPart)
    {
        if (dirAxis.IsZero())
            return 0;

        var square = FixedMath.FixClamp01(dirAxis.SqrMagnitude());
        return AngleStep(dirAxis, anglePart) + anglePart * (uint)(square * (raidusPart - 1) / FixedMath.One);
    }

    /// <summary>Clamps the length to 1, because the value comes from the network.</summary>
    public static Vector2d UnpackDirAxis(uint packedDirAxis, uint anglePart, uint raidusPart)
    {
        if (packedDirAxis == 0)
            return Vector2d.Zero;

        var radiusStep = Math.Min(packedDirAxis / anglePart, raidusPart - 1);
        var length = FixedMath.FixSqrt(radiusStep * FixedMath.One / (raidusPart - 1));
        return DirectionOf(packedDirAxis % anglePart, anglePart).FixMul(length);
    }

    /// <summary>The nearest angle step. Just below a full turn this is <paramref name="steps"/>.</summary>
    private static uint AngleStep(Vector2d dir, uint steps)
    {
        var turns = FixedMath.Repeat(FixedMath.FixDiv(dir.ToAngle(), FixedMath.TwoPi), FixedMath.One, 0);
        return (uint)((turns * steps + FixedMath.Half) / FixedMath.One);
    }

    private static Vector2d DirectionOf(uint step, uint steps) =>
        Vector2d.CreateRotation(FixedMath.FixMul(step * FixedMath.One / steps, FixedMath.TwoPi));
}

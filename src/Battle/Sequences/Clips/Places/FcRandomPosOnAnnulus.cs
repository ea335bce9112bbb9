namespace Skirmish.Battle;

/// <summary>Stores evenly distributed points on a circle.</summary>
[ResMeta(typeof(FcRandomPosOnAnnulusMeta))]
public sealed class FcRandomPosOnAnnulus : PointsClip<FcRandomPosOnAnnulus, FcRandomPosOnAnnulusMeta>
{
    private Vector2d _offset;
    private Vector2d _stepRotation;

    protected override void ReadParams(int count)
    {
        _offset = Vector2d.CreateRotation(Meta.Angle.GetRad(Param)).FixMul(Meta.Radius.GetLength(Param));
        _stepRotation = Vector2d.CreateRotation(FixedMath.TwoPi / count);
    }

    // Rotate the previous offset step by step, so that rounding errors are the same on all clients.
    protected override Vector2d GetNextOffset()
    {
        var offset = _offset;
        _offset = offset.Rotated(_stepRotation);
        return offset;
    }
}

public class FcRandomPosOnAnnulusMeta : PointsClipMeta
{
    public FsLengthParam Radius = new();

    /// <summary>The direction of the first point.</summary>
    public FsRadParam Angle = new();
}

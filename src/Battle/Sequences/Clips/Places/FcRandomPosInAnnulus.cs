/*
 * Supplies PointsClip with random offsets between two radii, which the base class adds to its
 * centre and stores.
 */
namespace Skirmish.Battle;

/// <summary>Stores random points in a ring.</summary>
[ResMeta(typeof(FcRandomPosInAnnulusMeta))]
public sealed class FcRandomPosInAnnulus : PointsClip<FcRandomPosInAnnulus, FcRandomPosInAnnulusMeta>
{
    private long _inRadius;
    private long _outRadius;

    /// <summary>
    /// Runs once per tick, so all points of a tick share the same radii.
    /// </summary>
    protected override void ReadParams(int count) =>
        (_inRadius, _outRadius) = (Meta.InRadius.GetLength(Param), Meta.OutRadius.GetLength(Param));

    protected override Vector2d GetNextOffset() => Context.Random.NextPosInRadius(_inRadius, _outRadius);
}

public class FcRandomPosInAnnulusMeta : PointsClipMeta
{
    public FsLengthParam InRadius = new();
    public FsLengthParam OutRadius = new();
}

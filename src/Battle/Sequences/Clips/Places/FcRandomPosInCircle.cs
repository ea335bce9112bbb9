/*
 * Supplies PointsClip with random offsets within one radius, read once per tick before any point
 * is stored.
 */
namespace Skirmish.Battle;

/// <summary>Stores random points in a circle.</summary>
[ResMeta(typeof(FcRandomPosInCircleMeta))]
public sealed class FcRandomPosInCircle : PointsClip<FcRandomPosInCircle, FcRandomPosInCircleMeta>
{
    private long _radius;

    /// <summary>
    /// A negative radius counts as 0, for example -5 becomes 0.
    /// </summary>
    protected override void ReadParams(int count) => _radius = Math.Max(0, Meta.Radius.GetLength(Param));
    protected override Vector2d GetNextOffset() => Context.Random.NextPosInRadius(_radius);
}

public class FcRandomPosInCircleMeta : PointsClipMeta
{
    public FsLengthParam Radius = new();
}

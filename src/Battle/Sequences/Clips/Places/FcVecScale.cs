/*
 * Multiplies a vector by a factor and leaves storing the result to VectorClip.
 */
namespace Skirmish.Battle;

/// <summary>Stores a scaled vector.</summary>
[ResMeta(typeof(FcVecScaleMeta))]
public sealed class FcVecScale : VectorClip<FcVecScale, FcVecScaleMeta>
{
    /// <summary>
    /// The factor is fixed-point, so FixedMath.One keeps the vector's length.
    /// </summary>
    protected override Vector2d GetVector() => Meta.Vec.GetOffset(Param).FixMul(Meta.Scale.GetLength(Param));
}

public class FcVecScaleMeta : VectorClipMeta
{
    public FsOffsetParam Vec = new();
    public FsLengthParam Scale = new();
}

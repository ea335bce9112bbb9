/*
 * Turns a vector by an angle in radians, both read from the parameters, and leaves storing the
 * result to VectorClip.
 */
namespace Skirmish.Battle;

/// <summary>Stores a rotated vector.</summary>
[ResMeta(typeof(FcVecRotateMeta))]
public sealed class FcVecRotate : VectorClip<FcVecRotate, FcVecRotateMeta>
{
    protected override Vector2d GetVector() => Meta.Vec.GetOffset(Param).Rotated(Meta.Rot.GetRad(Param));
}

public class FcVecRotateMeta : VectorClipMeta
{
    public FsOffsetParam Vec = new();
    public FsRadParam Rot = new();
}

namespace Skirmish.Client;

/// <summary>An object of a sequence that is stretched along its X axis.</summary>
public sealed class RayObjectVisual(ISceneObjectClip clip, FcCreateRayGoMeta meta, SceneNode node) : SceneObjectVisual(clip, node)
{
    protected override Vector3 Size =>
        new(FixedMath.FixToFloat(meta.ScaleL.GetLength(Param)), FixedMath.FixToFloat(meta.ScaleW.GetLength(Param)), 1);

    protected override void Show(SceneNode node) => node.LocalAngle = ToDegrees(meta.Dir.GetAngle(Param));
}

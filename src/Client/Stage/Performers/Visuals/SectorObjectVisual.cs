/*
 * Turns a sector to its direction and sets the opening angle of the meshes below it, once, when
 * the object is shown.
 */
namespace Skirmish.Client;

/// <summary>A sector with the angle from the record.</summary>
public sealed class SectorObjectVisual(ISceneObjectClip clip, FcCreateSectorGoMeta meta, SceneNode node) : SceneObjectVisual(clip, node)
{
    protected override bool IsScaled => meta.Scale;
    protected override Vector3 Size => new(FixedMath.FixToFloat(meta.BaseScale.GetLength(Param)));

    protected override void Show(SceneNode node)
    {
        var angle = ToDegrees(FixedMath.Repeat(meta.Dir.GetAngle(Param), FixedMath.TwoPi, 0));
        // A direction of 135 degrees becomes a mirrored X scale with an angle of -45, which points
        // the same way without turning the picture upside down.
        if (meta.FlipX && angle is > 90 and < 270)
        {
            node.LocalScale *= new Vector3(-1, 1, 1);
            angle -= 180;
        }

        node.LocalAngle = angle;
        foreach (var sector in node.GetAllBelow<SectorMesh>(inactive: true))
            sector.Angle = ToDegrees(meta.Angle.GetRad(Param));
    }
}

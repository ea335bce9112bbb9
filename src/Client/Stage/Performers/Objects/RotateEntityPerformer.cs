namespace Skirmish.Client;

/// <summary>An object with one part that rotates with the entity.</summary>
public sealed class RotateEntityPerformer : EntityPerformer
{
    public SceneNode RotateNode;

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        RotateNode.LocalAngle = float.RadiansToDegrees(FixedMath.FixToFloat(_entity.Transform2D.Angle));
    }
}

namespace Skirmish.Client;

/// <summary>A thing of which a part turns with the entity.</summary>
public sealed class RotateEntityPerformer : EntityPerformer
{
    public SceneNode RotateNode;

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        RotateNode.LocalAngle = float.RadiansToDegrees(FixedMath.FixToFloat(_entity.Transform2D.Angle));
    }
}

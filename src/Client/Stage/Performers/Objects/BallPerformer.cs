/*
 * Rolls the ball by comparing its scene position in each presentation update with the one stored
 * in the update before.
 */
namespace Skirmish.Client;

/// <summary>A ball that rolls in the direction of its movement.</summary>
public sealed class BallPerformer : EntityPerformer
{
    private const float DegreesPerUnit = 100;
    private const float MinMovement = 0.0001f;

    [Optional] public SceneNode? RotNode;

    private Vector2 _lastPos;

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        var pos = SceneNode.Position.Flat;
        var movement = pos - _lastPos;
        _lastPos = pos;
        var length = movement.Length();
        if (!RotNode || length <= MinMovement)
            return;

        // The axis is perpendicular to the movement, and the check above keeps the division away
        // from zero. Moving 0.5 units turns the ball by 50 degrees, applied after its rotation so
        // far.
        var axis = new Vector3(movement.Y, -movement.X, 0) / length;
        RotNode.Rotation = Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(length * DegreesPerUnit)) * RotNode.Rotation;
    }

    protected override void OnInitialize() => _lastPos = SceneNode.Position.Flat;
}

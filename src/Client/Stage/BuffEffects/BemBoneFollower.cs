/*
 * Copies the world position of a skeleton bone, and optionally its rotation and scale, to the
 * modifier's own node whenever the skeleton completes an update. OnInitModel subscribes to the
 * model's events and OnUninitModel unsubscribes from that same model.
 */
namespace Skirmish.Client;

/// <summary>Attaches the effect to a bone of the entity that has the buff.</summary>
public sealed class BemBoneFollower : BuffEffectModifier
{
    public string BoneName = "";
    public bool followBoneRotation = true;
    public bool followScale = true;

    /// <summary>
    /// Stored once, because removing a handler needs the same delegate that was added; a new lambda
    /// would not match.
    /// </summary>
    private readonly Action<SkeletonRenderer> _onReset;
    private readonly Action<SkeletonAnimation> _onUpdate;
    private SkeletonAnimation? _model;
    private Bone? _bone;

    public BemBoneFollower()
    {
        _onReset = _ => FindBone();
        _onUpdate = _ => Follow();
    }

    public override void OnInitModel()
    {
        _model = Performer.ModelObj is { } model ? model.Get<SkeletonAnimation>() : null;
        if (!_model)
            return;

        _model.OnReset += _onReset;
        _model.UpdateComplete += _onUpdate;
        FindBone();
    }

    public override void OnUninitModel()
    {
        if (_model)
        {
            _model.OnReset -= _onReset;
            _model.UpdateComplete -= _onUpdate;
        }
        (_model, _bone) = (null, null);
    }

    private void FindBone()
    {
        // Runs again after each reset of the skeleton, so that no bone of an earlier skeleton is
        // followed.
        _bone = _model!.skeleton?.FindBone(BoneName);
        Follow();
    }

    private void Follow()
    {
        // Without a bone of that name, the node keeps its last transform.
        if (_bone == null)
            return;

        var (node, model) = (SceneNode, _model!.SceneNode);
        node.Position = Vector3.Transform(new(_bone.WorldX, _bone.WorldY, 0), model.ToWorld);
        if (followBoneRotation)
        {
            // Transform the direction with the model's matrix, because the model may be mirrored.
            var direction = Vector2.TransformNormal(new(_bone.World.M11, _bone.World.M12), model.ToWorld);
            node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(direction.Y, direction.X));
        }
        if (followScale)
            node.LocalScale = new(_bone.WorldScaleX, _bone.WorldScaleY, 1);
    }
}

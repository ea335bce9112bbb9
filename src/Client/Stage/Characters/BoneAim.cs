namespace Skirmish.Client;

/// <summary>Rotates a bone of the model above this node by the node's angle, with smoothing.</summary>
public sealed class BoneAim : Component
{
    private const float SmoothingSpeed = 25;

    public string Bone = "aim";

    /// <summary>The bone rotates by this fraction of the angle. Below 1 for weapons that are too heavy to turn fully.</summary>
    public float AngleFactor = 1;

    private SkeletonAnimation? _model;
    private Bone? _bone;
    private float _angle;

    protected override void OnCreate()
    {
        _model = SceneNode.GetAbove<SkeletonAnimation>();
        if (!_model)
            return;
        _model.OnReset += FindBone;
        _model.UpdateLocal += RotateBone;
        FindBone(_model);
    }

    protected override void OnDestroy()
    {
        if (!_model)
            return;
        _model.OnReset -= FindBone;
        _model.UpdateLocal -= RotateBone;
    }

    private void FindBone(SkeletonRenderer model) => _bone = model.skeleton?.FindBone(Bone);

    private void RotateBone(SkeletonAnimation model)
    {
        var target = MathF.IEEERemainder(SceneNode.LocalAngle, 360) * AngleFactor;
        _angle += (target - _angle) * Math.Min(SmoothingSpeed * Clock.DeltaTime, 1);
        _bone?.Angle = _bone.Data.Angle + _angle;
    }
}

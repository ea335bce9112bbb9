namespace Skirmish.Screens;

/// <summary>Moves randomly around its parent.</summary>
public sealed class RandomMove : Component
{
    private const float PullStrength = 0.3f;

    public float Speed = 1;

    /// <summary>
    /// Controls how far it moves away. The larger its distance is compared to this radius, the more it is pulled back.
    /// </summary>
    public float Radius = 10;

    /// <summary>Seconds between possible changes of the turning direction.</summary>
    public float TurnRefreshMin = 0.3f, TurnRefreshMax = 2;

    /// <summary>Maximum speed of rotation, in radians per second.</summary>
    public float RotSpeed = 3;

    /// <summary>If true, the node is flipped to the left or right instead of rotated.</summary>
    public bool FlipMode;

    private float _angle;
    private float _nextTurnTime;
    private bool _clockwise;

    protected override void OnCreate() => _angle = Random.Shared.NextSingle() * MathF.Tau;

    protected override void OnUpdate()
    {
        _nextTurnTime -= Clock.DeltaTime;
        if (_nextTurnTime < 0)
        {
            _nextTurnTime = float.Lerp(TurnRefreshMin, TurnRefreshMax, Random.Shared.NextSingle());
            _clockwise = Random.Shared.Next(2) == 0;
        }
        _angle = (_angle + Random.Shared.NextSingle() * RotSpeed * Clock.DeltaTime * (_clockwise ? -1 : 1)) % MathF.Tau;

        var (sin, cos) = MathF.SinCos(_angle);
        var position = SceneNode.LocalPosition;
        SceneNode.LocalPosition += (new Vector3(cos, sin, 0) - position * (PullStrength / Radius)) * (Speed * Clock.DeltaTime);
        if (FlipMode)
            SceneNode.LocalScale = SceneNode.LocalScale with { X = MathF.CopySign(SceneNode.LocalScale.X, cos > 0 ? 1 : -1) };
        else
            SceneNode.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, _angle);
    }
}

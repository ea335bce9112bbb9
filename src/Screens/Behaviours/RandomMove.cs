namespace Skirmish.Screens;

/// <summary>Wanders about around its parent.</summary>
public sealed class RandomMove : Component
{
    private const float Pull = 0.3f;

    public float Speed = 1;

    /// <summary>The farther it strays toward this, the more it is drawn back.</summary>
    public float Radius = 10;

    /// <summary>After so many seconds it may turn to the other side.</summary>
    public float TurnRefreshMin = 0.3f, TurnRefreshMax = 2;

    /// <summary>At most, in radians a second.</summary>
    public float RotSpeed = 3;

    /// <summary>Looks to the left or right instead of turning.</summary>
    public bool FlipMode;

    private float _angle;
    private float _nextTurnTime;
    private bool _left;

    protected override void OnCreate() => _angle = Random.Shared.NextSingle() * MathF.Tau;

    protected override void OnUpdate()
    {
        _nextTurnTime -= Clock.Step;
        if (_nextTurnTime < 0)
        {
            _nextTurnTime = float.Lerp(TurnRefreshMin, TurnRefreshMax, Random.Shared.NextSingle());
            _left = Random.Shared.Next(2) == 0;
        }
        _angle = (_angle + Random.Shared.NextSingle() * RotSpeed * Clock.Step * (_left ? -1 : 1)) % MathF.Tau;

        var (sin, cos) = MathF.SinCos(_angle);
        var place = SceneNode.LocalPosition;
        SceneNode.LocalPosition += (new Vector3(cos, sin, 0) - place * (Pull / Radius)) * (Speed * Clock.Step);
        if (FlipMode)
            SceneNode.LocalScale = SceneNode.LocalScale with { X = MathF.CopySign(SceneNode.LocalScale.X, cos > 0 ? 1 : -1) };
        else
            SceneNode.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, _angle);
    }
}

/*
 * Shakes the view by giving CtrlCamera's node a random local offset, while following moves the
 * component's own node. AddShake only stores strength and time; UpdatePresentation runs
 * UpdateShake after Refresh to apply them.
 */
namespace Skirmish.Client;

public sealed partial class BattleCamera
{
    /// <summary>The distances from the local player up to which a shake has its full strength, and from which on it is ignored.</summary>
    public float ShakeFadeDistance = 20, MaxShakeDistance = 30;

    private float _shakeLeftTime;
    private float _shakeRadius;
    private Vector2 _shakeListenPos;

    public void AddShake(Vector2 pos, float radius, float seconds)
    {
        var distance = Vector2.Distance(_shakeListenPos, pos);
        if (distance >= MaxShakeDistance)
            return;

        // Fades linearly: with the default distances, a radius of 1 at distance 25 becomes (30 -
        // 25) / (30 - 20) = 0.5.
        if (distance > ShakeFadeDistance)
            radius *= (MaxShakeDistance - distance) / (MaxShakeDistance - ShakeFadeDistance);
        AddShake(radius, seconds);
    }

    /// <summary>Ignored while a stronger shake is running.</summary>
    public void AddShake(float radius, float seconds)
    {
        if (radius >= _shakeRadius)
            (_shakeLeftTime, _shakeRadius) = (seconds, radius);
    }

    public void StopShake() => _shakeLeftTime = _shakeRadius = 0;

    private void UpdateShake()
    {
        _shakeListenPos = (GameStuff.HostEntity?.Performer?.Pos ?? SceneNode.LocalPosition).Flat;
        var offset = Vector2.Zero;
        if (_shakeLeftTime > 0)
        {
            _shakeLeftTime -= Clock.DeltaTime;
            var (sin, cos) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
            // The square root spreads the points evenly over the disc; without it they would crowd
            // at the center.
            offset = new Vector2(cos, sin) * (_shakeRadius * MathF.Sqrt(Random.Shared.NextSingle()));
        }
        else
        {
            // Without this reset, an ended shake would keep blocking weaker ones.
            _shakeRadius = 0;
        }
        CtrlCamera.SceneNode.LocalPosition = new(offset, -Distance);
    }
}

namespace Skirmish.Client;

/// <summary>Flies in a curve to an entity, which may be moving, and is then recycled.</summary>
public sealed class FlyToEntityEffect : Component
{
    /// <summary>If true, positions are in screen space instead of world space.</summary>
    public bool IsUI;

    /// <summary>Units per second.</summary>
    public float FlySpeed = 1;

    /// <summary>The minimum and maximum distance of the curve's control point, and its angle from the direct line in degrees.</summary>
    public float CurveDistMin, CurveDistMax, CurveAngleMin;

    private PoolObjectHandle<Entity> _target;
    private Vector2 _startPos;
    private Vector2 _ctrlPos;
    private float _curTime;

    private Vector2 TargetPos
    {
        get
        {
            if (_target.Value is not { } target)
                return SceneNode.Position.Flat;
            var pos = target.GetCurrentDisplayPos();
            return (IsUI ? Canvas.ScreenCamera.ScreenToWorld(GameWorld.Instance.GameCamera.CtrlCamera.WorldToScreen(pos)) : pos).Flat;
        }
    }

    public void Begin(Entity target)
    {
        _target = target;
        foreach (var trail in SceneNode.GetAllBelow<TrailRenderer>())
            trail.Clear();

        _startPos = SceneNode.Position.Flat;
        var direction = TargetPos - _startPos;
        var side = Random.Shared.Next(2) * 2 - 1;
        var angle = MathF.Atan2(direction.Y, direction.X) + side * float.DegreesToRadians(CurveAngleMin);
        var distance = MathF.Sqrt(float.Lerp(CurveDistMin * CurveDistMin, CurveDistMax * CurveDistMax, Random.Shared.NextSingle()));
        _ctrlPos = _startPos + distance * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
        _curTime = 0;
    }

    protected override void OnLateUpdate()
    {
        if (_target.HasValue)
        {
            _curTime += Clock.DeltaTime;
            var end = TargetPos;
            var t = _curTime * FlySpeed / Math.Max(Vector2.Distance(end, _startPos), 0.001f);
            if (t < 1)
            {
                SceneNode.Position = new(Vector2.Lerp(Vector2.Lerp(_startPos, _ctrlPos, t), Vector2.Lerp(_ctrlPos, end, t), t), 0);
                return;
            }
        }
        _target = null;
        GameObjectPoolMgr.Recycle(SceneNode);
    }
}

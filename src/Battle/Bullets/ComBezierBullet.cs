namespace Skirmish.Battle;

/// <summary>Flies to its target, or to a random position, along a random curve in a fixed time.</summary>
[ResMeta(typeof(ResBezierBullet))]
public class ComBezierBullet : ComUnitBullet
{
    private Vector3d _start;
    private Vector3d _ctrl;
    private Vector3d _end;
    private int _lifeTimeMs;

    private ResBezierBullet BezierMeta => (ResBezierBullet)BulletMeta;

    // All clients must draw in this order: the control point, its height, then the end position if there is no target.
    public override void InitBullet(in BulletDynamicData data)
    {
        base.InitBullet(data);
        var random = Entity.GameContext.Random;
        var controlOffset = random.NextPosInRadius(BezierMeta.CpRadius);
        _ctrl = _start + controlOffset.ToVector3d(random.NextLong(BezierMeta.CpRadius));
        Entity.Transform2D.SetDirection(controlOffset.Normalized, null);

        _end = Target.Value is { Entity: { } target }
            ? target.Transform2D.Pos.ToVector3d(GetBodyCenterHeight(target.Transform2D))
            : (_start.ToVector2d() + random.NextPosInRadius(AtkDistance)).ToVector3d(0);
    }

    public override void UpdateFrame()
    {
        if (Target.Value is { } target)
            _end.SetVector2d(target.Entity.Transform2D.Pos);

        _lifeTimeMs += FrameSynchr.MsPerFrame;
        MoveTo(GetCurvePos());
        if (_lifeTimeMs < BezierMeta.DurtaioMs)
            return;

        // The bullet has arrived, even if it does not touch the target.
        if (Target.Value is { IsAlive: true, Entity: { Enabled: true } reached })
            OnTouchEntity(reached, Entity.Transform2D.Pos);

        ProcessExplode(null);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        _start = _ctrl = _end = Entity.Transform2D.Pos3D;
        _lifeTimeMs = 0;
    }

    private Vector3d GetCurvePos()
    {
        // In thousandths, so that the product of two of them is a fixed-point number.
        var t = _lifeTimeMs >= BezierMeta.DurtaioMs ? 1000 : _lifeTimeMs * 1000L / BezierMeta.DurtaioMs;
        var u = 1000 - t;
        return _start.FixMul(u * u) + _ctrl.FixMul(2 * t * u) + _end.FixMul(t * t);
    }

    private void MoveTo(Vector3d pos)
    {
        var transform = Entity.Transform2D;
        var delta = pos.ToVector2d() - transform.Pos;
        transform.ChangePosition(delta, TransformType.Move, null);
        transform.HeightPos = pos.z;
        if (delta.NotZero())
            transform.SetDirection(delta.Normalized, null);
    }
}

namespace Skirmish.Battle;

/// <summary>Flies straight out to the end of its range, and then in one full circle around its owner.</summary>
[ResMeta(typeof(ResMetaBullet))]
public class ComAroundBullet : ComDirectionBullet
{
    private long _curDist;
    private long _curAngle;
    private long _startAngle;

    public override void InitBullet(in BulletDynamicData data)
    {
        base.InitBullet(data);
        _curDist = 0;
        _curAngle = _startAngle = data.TargetDirAxis.ToAngle();
    }

    public override void UpdateFrame()
    {
        var owner = Entity.GetOwnerEntity();
        if (!owner.Enabled)
        {
            Entity.DestroySelf();
            return;
        }

        Advance();
        var pos = owner.Transform2D.Pos + Vector2d.CreateRotation(_curAngle).FixMul(_curDist);
        Entity.Transform2D.SetPosition(pos, TransformType.Move, null);
        Entity.Transform2D.SetAngle(_curAngle + FixedMath.PiOver2, null);
        if (AtkDistance <= 0 || _curAngle - _startAngle >= FixedMath.TwoPi)
            ProcessExplode(null);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        _curDist = _curAngle = _startAngle = 0;
    }

    protected override void OnTouchEntity(Entity touched, Vector2d contactPos)
    {
        if (CheckTarget(touched) && !IsIgnored(touched))
            Hit(touched);
    }

    /// <summary>Moves outwards first. The rest of the frame's distance is spent along the circle.</summary>
    private void Advance()
    {
        var step = FixedMath.FixMul(FrameSynchr.FixedSecondPerFrame(), Entity.Attr.GetAttrValue(AttrType.MoveSpeed));
        var dist = FixedMath.Clamp(AtkDistance, _curDist - step, _curDist + step);
        _curAngle += FixedMath.FixDiv(step - FixedMath.Abs(dist - _curDist), AtkDistance);
        _curDist = dist;
    }
}

namespace Skirmish.Battle;

/// <summary>
/// Keeps the velocity of the last frame's movement, whatever caused it, slows down by friction and bounces off obstacles. To kick the
/// entity, change its position.
/// </summary>
[ResMeta(typeof(ResMetaInertiaMove))]
[RequireCom(typeof(ComTransform2D), typeof(ComPhysics2D))]
public sealed class ComInertiaMove : ComMovable<ResMetaInertiaMove>
{
    private Vector2d _vel;

    public override bool IsMoving => CanMove && _vel.SqrMagnitude() > 0;
    public override Vector2d Velocity => _vel;

    protected override FrameUpdatePriority UpdatePriority => FrameUpdatePriority.PostPhysics;

    public override void ApplyWind(Vector2d dir, long speed)
    {
        if (!CanMove)
            return;

        var gain = FixedMath.FixMul(speed, Meta.WindMoveFactor) - dir.Dot(_vel);
        if (gain > 0)
            _vel += dir.FixMul(gain) * FrameSynchr.MsPerFrame / 500;
    }

    public override void UpdateFrame()
    {
        _vel = Entity.Transform2D.LastFrameVelocity;
        if (!CanMove)
            return;

        var body = Entity.Physics2D!.MainCollider;
        foreach (var contact in body.CollisionList)
            BounceOff(contact, body);

        BounceOffBorder(body.Aabb);
        if (_vel.IsZero())
            return;

        ApplyDamping();
        Entity.Transform2D.ChangePosition(_vel.FixMul(FrameSynchr.FixedSecondPerFrame()), TransformType.Move, null);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        _vel = Vector2d.Zero;
    }

    private void BounceOff(CollisionInfo contact, SimCollider body)
    {
        var other = contact.Other;
        var collides = (body.CMask & other.TargetCMask) != 0 || (other.CMask & body.TargetCMask) != 0;
        if (!contact.Pair.InCollision || !collides || other.Priority < body.Priority)
            return;

        var normal = (contact.Pair.CollisionPos - body.Pos).Normalized;
        var approach = (_vel - VelocityOf(other.UserData as Entity)).Dot(normal);
        if (approach > 0)
            _vel -= normal.FixMul(FixedMath.FixMul(approach, Meta.Elasticity + FixedMath.One));
    }

    private static Vector2d VelocityOf(Entity? entity)
    {
        if (entity == null)
            return Vector2d.Zero;

        return entity.Movable is { IsMoving: true } mover ? mover.Velocity : entity.Transform2D.LastFrameVelocity;
    }

    private void BounceOffBorder(AABB2d box)
    {
        var size = Entity.GameContext.Map.Size;
        if (box.Min.x <= 0 && _vel.x < 0 || box.Max.x >= size.x && _vel.x > 0)
            _vel.x = -FixedMath.FixMul(_vel.x, Meta.Elasticity);

        if (box.Min.y <= 0 && _vel.y < 0 || box.Max.y >= size.y && _vel.y > 0)
            _vel.y = -FixedMath.FixMul(_vel.y, Meta.Elasticity);
    }

    private void ApplyDamping()
    {
        if (Meta.Damping > 0)
            _vel = _vel.FixMul(FixedMath.FixClamp01(FixedMath.One - PerFrame(Meta.Damping)));

        if (_vel.SqrMagnitude() > FixedMath.FixSquare(Meta.MaxSpeed))
            _vel.NormalizeTo(Meta.MaxSpeed);
    }
}

/*
 * Moves a bullet along a fixed direction and ends it at its range or at the first contact that
 * stops it. OnInitialize looks up the carrier, which InitBullet then needs to choose the start of
 * the range, so it has to run first. After that, UpdateFrame checks the distance from _rangeStart,
 * while the two touch methods handle terrain and entities. OnInitialize and OnUninitialize attach
 * and detach the carrier's handler as a pair.
 */
namespace Skirmish.Battle;

/// <summary>Flies straight ahead until it hits something or reaches its range.</summary>
[ResMeta(typeof(ResDirBullet))]
public class ComDirBullet : ComDirectionBullet
{
    /// <summary>
    /// Created once per component, so attaching and detaching it allocates no further delegate.
    /// </summary>
    private readonly Action<Vector2d, Vector2d, TransformType, object?> _onCarrierMove;

    /// <summary>The owner whose movement also moves the bullet.</summary>
    private PoolObjectHandle<ComTransform2D> _carrier;
    private Vector2d _targetDir;
    private Vector2d _rangeStart;

    public ComDirBullet() => _onCarrierMove = OnCarrierMove;

    public override void InitBullet(in BulletDynamicData data)
    {
        base.InitBullet(data);
        // With a carrier, the range counts from the carrier, not from the bullet: spawned 1 ahead
        // of it with a range of 5, the bullet flies 4.
        _rangeStart = _carrier.Value?.Pos ?? Entity.Transform2D.Pos;
        _targetDir = data.TargetDirAxis.Normalized;
        Move!.MoveDirection(_targetDir);
        Entity.Transform2D.SetDirection(_targetDir, null);
        ShowStartEffect();
    }

    public override void UpdateFrame()
    {
        // Range is read again in each frame, so a change of the range attribute also affects a
        // bullet in flight.
        if (Entity.Transform2D.Pos.SqrDistance(_rangeStart) >= FixedMath.FixSquare(Range))
            ProcessExplode(null);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        _rangeStart = Vector2d.Zero;
        _carrier = CheckFlag(BulletFlag.MoveWithOwner) ? Entity.DirectOwner?.Transform2D : null;
        _carrier.Value?.PosChangeDelg += _onCarrierMove;
    }

    protected override void OnUninitialize()
    {
        // Has to run before the handle is cleared, or the old carrier would go on moving this
        // bullet.
        _carrier.Value?.PosChangeDelg -= _onCarrierMove;
        _carrier = null;
        base.OnUninitialize();
    }

    protected override void OnTouchCollider(SimCollider collider, Vector2d contactPos)
    {
        if (collider.UserData is Entity)
            return;

        // A bullet that was fired at or inside a wall can leave it.
        if (Entity.Transform2D.Pos.SqrDistance(_rangeStart) < FixedMath.One && IsLeaving(collider, contactPos))
            return;

        ProcessHitTerrain(collider);
    }

    protected override void OnTouchEntity(Entity touched, Vector2d contactPos)
    {
        // The block test comes first: an entity that blocks stops the bullet even if it is no
        // valid target.
        if (!ProcessHitEntityBlock(touched, contactPos)
            && CheckTarget(touched) && !IsIgnored(touched) && touched != Entity.DirectOwner)
            HitOnce(touched);
    }

    /// <summary>Moves the bullet to the surface, so that the explosion appears there.</summary>
    protected override void OnStopped(SimCollider collider) =>
        Entity.Transform2D.SetPosition(
            collider.Shape!.GetRayCastPos(Entity.Transform2D.Pos, _targetDir, true), TransformType.Move, null);

    /// <summary>Returns true if the entity stopped the bullet.</summary>
    private bool ProcessHitEntityBlock(Entity touched, Vector2d contactPos)
    {
        var collider = touched.Physics2D!.MainCollider;
        if (!IsStoppedBy(collider) || IsLeaving(collider, contactPos))
            return false;

        ProcessHitBlock(touched);
        ProcessExplode(null);
        return true;
    }

    /// <summary>
    /// True if the bullet moves along the surface normal or parallel to the surface. Direction (1,
    /// 0) gives 1 with normal (1, 0), which is leaving, and -1 with normal (-1, 0), which is
    /// entering.
    /// </summary>
    private bool IsLeaving(SimCollider collider, Vector2d contactPos) =>
        _targetDir.Dot(collider.Shape!.GetNormalizeDir(contactPos)) >= 0;

    private void OnCarrierMove(Vector2d pos, Vector2d delta, TransformType type, object? causer)
    {
        // Shifting both points by the same delta keeps their distance, so being carried uses up no
        // range.
        _rangeStart += delta;
        Entity.Transform2D.ChangePosition(delta, TransformType.Move, null);
    }

    private void ShowStartEffect()
    {
        if (BulletMeta.StartEffect.Length == 0)
            return;

        BattleHost.View.Effect(new EffectCall(BulletMeta.StartEffect, Entity.SkinId, BulletMeta.SeTime)
        {
            Pos = _rangeStart + _targetDir.FixMul(BulletMeta.StartEffectOffset),
            Height = Entity.Transform2D.HeightPos,
            Dir = _targetDir,
            Clip = true,
        });
    }
}

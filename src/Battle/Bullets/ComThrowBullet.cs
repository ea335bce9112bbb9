/*
 * Computes the arc of a thrown bullet from elapsed time instead of using the movement component.
 * InitBullet fixes the end point, flight time and initial vertical speed, and UpdateFrame then
 * derives the ground position and the height from _timeMs. Contacts are only read on landing, when
 * Explode goes through everything the collider touches. The target effect lives from InitBullet to
 * OnUninitialize.
 */
namespace Skirmish.Battle;

/// <summary>Flies over all obstacles to a marked position, and hits every unit there.</summary>
[ResMeta(typeof(ResMetaThrowBullet))]
public class ComThrowBullet : ComPosBullet
{
    private Vector2d _startPos;
    private long _startHeight;
    private long _startSpeedY;
    private long _totalTimeMs;
    /// <summary>
    /// Flight time scaled by the speed attribute, so it can differ from the real time.
    /// </summary>
    private int _timeMs;
    private IVisual? _targetEffect;

    public ResMetaThrowBullet ThrowMeta => (ResMetaThrowBullet)BulletMeta;
    public Vector2d TargetPos { get; private set; }

    /// <summary>Diameter of the area that the bullet will hit.</summary>
    public long TargetSize => FixedMath.FixMul(EffectScale, Entity.Transform2D.RelativeScale);

    protected override long EffectScale => 2 * ThrowMeta.TargetEffectRadius;

    public override void InitBullet(in BulletDynamicData data)
    {
        base.InitBullet(data);
        _startPos = Entity.Transform2D.Pos;
        // For this bullet, TargetDirAxis holds a position, not a direction.
        TargetPos = data.TargetDirAxis;
        var offset = TargetPos - _startPos;
        _totalTimeMs = GetFlightTimeMs(ThrowMeta.MinThrowTimeMs, ThrowMeta.MaxThrowTimeMs, offset, AtkDistance);

        // Initial vertical speed with which the bullet reaches the ground at the end.
        _startHeight = Entity.Transform2D.HeightPos;
        // Solves height + speed * t - gravity * t² / 2 = 0 for the speed, with t in milliseconds.
        // For 1000 ms, gravity 30_000_000 and start height 1_000_000, this is 15_000_000 -
        // 1_000_000 = 14_000_000.
        _startSpeedY = _totalTimeMs * ThrowMeta.Gravity / 2000 - FixedMath.Quotient(_startHeight * 1000, _totalTimeMs);

        // The bullet moves itself. Changes of this attribute change the speed of the flight.
        var speed = offset.Magnitude() / FixedMath.Max(FrameSynchr.MsPerFrame, _totalTimeMs) * 1000;
        Entity.Attr.InitAttrAttr(AttrType.MoveSpeed, speed);
        Entity.Transform2D.SetDirection(offset.Normalized, null);
        ShowTargetEffect();
    }

    public override void UpdateFrame()
    {
        // A relative speed of 2.0 halves the flight time but leaves the arc unchanged.
        _timeMs += (int)FixedMath.FixMul(Entity.Attr.GetAttrRelativeValue(AttrType.MoveSpeed), FrameSynchr.MsPerFrame);
        if (_timeMs > _totalTimeMs)
        {
            // The last step can go past the end of the flight, so the bullet is put exactly on the
            // target before contacts are read.
            Entity.Transform2D.Pos = TargetPos;
            Entity.Transform2D.HeightPos = 0;
            Explode();
            return;
        }

        var pos = Vector2d.Lerp(_startPos, TargetPos, FixedMath.FixDiv(_timeMs, _totalTimeMs));
        Entity.Transform2D.SetPosition(pos, TransformType.Move, null);
        // From the ground with 1000 ms and gravity 30_000_000, the height at 500 ms is 500 *
        // (15_000_000 - 7_500_000) / 1000 = 3_750_000, the top of the arc.
        Entity.Transform2D.HeightPos = _startHeight + _timeMs * (_startSpeedY - _timeMs * ThrowMeta.Gravity / 2000) / 1000;
    }

    protected override void Warmup(ResMetaBullet meta, uint skinId)
    {
        base.Warmup(meta, skinId);
        Warmupper.WarmupArtRes(((ResMetaThrowBullet)meta).TargetEffect, skinId, 1);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        _startPos = TargetPos = Vector2d.Zero;
        _startHeight = _startSpeedY = _totalTimeMs = _timeMs = 0;
    }

    protected override void OnUninitialize()
    {
        _targetEffect?.Release();
        _targetEffect = null;
        base.OnUninitialize();
    }

    /// <summary>The first unit that is hit is passed to the explosion as its target.</summary>
    private void Explode()
    {
        Entity? target = null;
        foreach (var touched in Entity.Physics2D!.MainCollider.GetContactObjects<Entity>())
        {
            // An entity that passes these checks is hit as a unit and not also handled as a block.
            if (GameCommon.Check(BulletMeta.TargetCamp, Entity, touched)
                && GameCommon.Check(BulletMeta.TargetType, touched) && !IsIgnored(touched))
            {
                ProcessHitUnit(touched.Unit!);
                target ??= touched;
            }
            else if (BulletMeta.HitBlockFns.Length > 0 && IsBlock(touched.Physics2D!.MainCollider))
            {
                ProcessHitBlock(touched);
            }
        }

        ProcessExplode(target);
    }

    private void ShowTargetEffect()
    {
        if (ThrowMeta.TargetEffect.Length > 0)
            _targetEffect = BattleHost.View.Attach(this);

        _targetEffect?.Changed();
    }
}

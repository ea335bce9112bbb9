/*
 * Connects the attack cycle of the base class to bullets. CurrentBulletInfo is the special bullet
 * while any special shots are left, otherwise the normal one, and the cast type, target filters
 * and block mask follow it. When the scheduled hit is due, UpdateOneAttack emits the bullets,
 * plays the sound and consumes one shot.
 */
namespace Skirmish.Battle;

/// <summary>A weapon that fires bullets.</summary>
[ResMeta(typeof(WeaponBulletMeta))]
public partial class WeaponBullet : Weapon
{
    private readonly WeaponBulletInfo _bulletInfo = new();
    private readonly WeaponBulletInfo _specialBulletInfo = new();
    /// <summary>
    /// Counts shots, not bullets: a fan of five takes one.
    /// </summary>
    private int _specialBulletCount;
    /// <summary>
    /// The unit's range ratio, looked up once per initialization because CastDistance reads it
    /// often.
    /// </summary>
    private BaseAttr _atkDistAttr = null!;

    public WeaponBulletMeta WeaponMeta => (WeaponBulletMeta)BaseWeaponMeta;
    public ResMetaBullet? BulletMeta => _bulletInfo.BulletMeta;
    public WeaponBulletInfo CurrentBulletInfo => _specialBulletCount >= 1 ? _specialBulletInfo : _bulletInfo;

    public override WeaponCastType CastType => CurrentBulletInfo.BulletType switch
    {
        BulletType.Unit => WeaponCastType.Unit,
        BulletType.Pos => WeaponCastType.Pos,
        BulletType.Direction => WeaponCastType.Direction,
        _ => WeaponCastType.None,
    };

    public override UnitTypeFlag UnitTypeFlag => CurrentBulletInfo.BulletMeta!.TargetType;
    public override CampTypeMask CampTypeMask => CurrentBulletInfo.BulletMeta!.TargetCamp;
    public override PhysicsLayer BlockMask => CurrentBulletInfo.BlockMask;
    public override bool AttackBody => CurrentBulletInfo.HitsBody;
    public override bool CtrlAtkDistance => _bulletInfo.BulletType == BulletType.Pos;
    public override bool CanFindTarget => SelectOneTarget() != null;

    public override long AtkSpeed => WeaponMeta.AttackSpeed;
    /// <summary>
    /// A ratio of 1.2 and a bullet distance of 10 give 12.
    /// </summary>
    public override long CastDistance => FixedMath.FixMul(_atkDistAttr.Value, _bulletInfo.ActiveDist);
    public override long CastRadius => CurrentBulletInfo.Radius;
    /// <summary>
    /// Covers the fan and its sweep: a fan of 60 degrees with a sweep of 30 reaches 45 to each
    /// side, which is 90 in total.
    /// </summary>
    public override long CastAngle => base.CastAngle + WeaponMeta.BiasAngle;
    public override long CastHeight => FixedMath.FixMul(WeaponMeta.BulletHeight, Entity.Transform2D.Scale);
    public override int TrickCount => WeaponMeta.TrickCnt;
    public override Vector2d AtkPos => AttackBody ? base.AtkPos + new Vector2d(0, CastHeight) : base.AtkPos;

    /// <summary>The next shots use this bullet, and no ammunition.</summary>
    public void SetSpecialBullet(uint bulletId, int count)
    {
        // Replaces special shots that are still left instead of adding to them. A count of 0
        // returns to the normal bullet.
        _specialBulletInfo.Set(bulletId);
        _specialBulletCount = count;
    }

    public override bool CanAttakTargetAtCurrentPos(Entity target) =>
        BlockMask == 0 || !IsBlocked(Entity.Transform2D.Pos, target.Transform2D.Pos, BlockMask);

    public override void Warmup(object? resMeta, uint skinId)
    {
        base.Warmup(resMeta, skinId);
        var meta = (WeaponBulletMeta)resMeta!;
        Warmupper.WarmupEntity(meta.BulletResId, skinId);
        Warmupper.WarmupAudio(meta.ReloadClipAudio, skinId);
        Warmupper.WarmupAudio(meta.UsingAudio, skinId);
        Warmupper.WarmupAudio(meta.EmitAudio, skinId);
        Warmupper.WarmupEffects(skinId, meta.EmitEffect);
    }

    protected override void OnInitialize()
    {
        // Must come first: it sets BaseWeaponMeta, which WeaponMeta casts in the lines below and
        // in InitAttr.
        base.OnInitialize();
        _bulletInfo.Set(WeaponMeta.BulletResId);
        _specialBulletInfo.Reset();
        _specialBulletCount = 0;
        _atkDistAttr = Entity.Attr.GetAttr(AttrType.AttackDistanceRatio, true)!;
        _biasAngle = 0;
        var aimsInCone = AimMode == WeaponAimMode.Auto && _bulletInfo.BulletType == BulletType.Direction;
        // Half the angle lies on each side of the aim, so 60 degrees gives the cosine of 30, about
        // 0.87. The fallback of 0 accepts everything less than 90 degrees off the aim.
        _aimHalfAngleCos = aimsInCone ? FixedMath.FixCos(WeaponMeta.AimAngle / 2) : 0;
    }

    protected override void InitAttr()
    {
        // The base resets all modifiers, so the base values must be set after it.
        base.InitAttr();
        AttrModifies[(int)WeaponAttrType.CastAngle].SetBaseVal(WeaponMeta.Angle);
        AttrModifies[(int)WeaponAttrType.CastCount].SetBaseVal(WeaponMeta.BulletCount);
        AttrModifies[(int)WeaponAttrType.AtkPoint].SetBaseVal(FixedMath.One);
    }

    protected override void OnStartOneAttack() => ScheduleHit(WeaponMeta.AtkTimeRatio);

    protected override void UpdateOneAttack()
    {
        // The order matters, because EmitBullet creates the bullets. If it reports none, the shot
        // costs nothing and stays silent.
        if (!HitsNow() || EmitBullet() < 1)
            return;

        BattleHost.View.Sound(new SoundCall(WeaponMeta.EmitAudio, Entity.SkinId) { On = Entity, By = Entity });
        Consume();
    }

    protected override void Consume()
    {
        if (_specialBulletCount > 0)
            _specialBulletCount--;
        else
            base.Consume();
    }
}

/*
 * Implements a weapon that damages targets along a fan of rays. While an attack runs,
 * UpdateOneAttack measures how far the rays reach; OnEndOneAttack then consumes, casts the rays at
 * the last measured length and shoots what they hit. Damage therefore falls at the end of an
 * attack, not at its start. Targets are picked separately: the nearest one without an aim axis,
 * otherwise the one that best fits the aim. The visual of the beam is kept between attacks and
 * released on uninitialize.
 */
namespace Skirmish.Battle;

/// <summary>Repeatedly hits all targets along its rays while it attacks.</summary>
[ResMeta(typeof(WeaponEmitMeta))]
public class WeaponEmit : Weapon
{
    /// <summary>
    /// Lower limit for the divisor in SelectTargetOnDir. A unit at the same position would
    /// otherwise cause a division by zero; with the limit its cosine is 0.
    /// </summary>
    private const long MinDistance = 100;

    private readonly RayFan _rays = new();
    private BaseAttr _atkDistAttr = null!;
    /// <summary>
    /// Units farther away must exceed this cosine. An aim angle of 90 degrees gives cos 45, about
    /// 0.71. Outside Auto mode it is 0, which allows the whole half circle in front.
    /// </summary>
    private long _aimHalfAngleCos;
    private IVisual? _beam;

    /// <summary>The current length of the rays.</summary>
    public long CurrentEmitDistance { get; private set; }
    public WeaponEmitMeta Meta => (WeaponEmitMeta)BaseWeaponMeta;

    public override WeaponCastType CastType => WeaponCastType.Direction;
    public override long CastDistance => FixedMath.FixMul(_atkDistAttr.Value, Meta.AtkDistance);
    public override int CastCount => 1;
    public override long CastHeight => FixedMath.FixMul(Meta.EmitHeight, Entity.Transform2D.Scale);
    public override bool CanFindTarget => SelectOneTarget() != null;
    public override UnitTypeFlag UnitTypeFlag => Meta.TargetType;
    public override CampTypeMask CampTypeMask => Meta.TargetCamp;
    public override PhysicsLayer BlockMask => PhysicsLayer.BulletBlock;

    public override void Warmup(object? resMeta, uint skinId)
    {
        base.Warmup(resMeta, skinId);
        var meta = (WeaponEmitMeta)resMeta!;
        Warmupper.WarmupAudio(meta.AtkAudio, skinId);
        Warmupper.WarmupArtRes(meta.WeaponEffect, skinId, 1);
        Warmupper.WarmupFunction(meta.Funcs, skinId);
    }

    public override Entity? FindTarget(Vector2d axis) => axis.IsZero() ? SelectNearestTarget()?.Entity : SelectTargetOnDir(axis);

    protected override void OnInitialize()
    {
        base.OnInitialize();
        // Must be set before CastDistance is read. The attribute is kept instead of its value, so
        // CastDistance follows later changes of the ratio.
        _atkDistAttr = Entity.Attr.GetAttr(AttrType.AttackDistanceRatio, true)!;
        _rays.Init(Entity, CampTypeMask, UnitTypeFlag);
        CurrentEmitDistance = 0;
        _aimHalfAngleCos = AimMode == WeaponAimMode.Auto ? FixedMath.FixCos(Meta.AimAngle / 2) : 0;
    }

    protected override void OnUninitialize()
    {
        StopSound();
        _beam?.Release();
        _beam = null;
    }

    protected override void InitAttr()
    {
        base.InitAttr();
        AttrModifies[(int)WeaponAttrType.CastAngle].SetBaseVal(Meta.Angle);
        AttrModifies[(int)WeaponAttrType.AtkPoint].SetBaseVal(Meta.AtkPoint);
    }

    protected override void OnStartAttack()
    {
        StartSound(Meta.AtkAudio);
        // Attached on the first attack and then reused. Without a visual from the view, the attack
        // runs the same way.
        _beam ??= BattleHost.View.Attach(this);
        _beam?.Changed();
    }

    protected override void OnEndAttack()
    {
        _beam?.Changed();
        StopSound();
    }

    protected override void UpdateOneAttack() =>
        CurrentEmitDistance = _rays.GetFreeDistance(Entity.Transform2D.Pos, CurAtkDir, CastDistance);

    // Also called if the burst is stopped early: an attack that has started is completed.
    protected override void OnEndOneAttack()
    {
        Consume();
        _rays.Cast(Entity.Transform2D.Pos, CurAtkDir, CurrentEmitDistance, Meta.RayCount, CastAngle);
        foreach (var target in _rays.Hits)
        {
            if (target != null)
                Shoot(target);
        }

        // The ray fan is reused, so its hits are cleared before the next attack.
        _rays.Hits.Clear();
    }

    private void Shoot(Entity target)
    {
        var atkPoint = ApplyAttackRatio(AtkPoint);
        // A shield takes a positive attack itself: the damage is physical whatever DmgType says,
        // and Funcs are not run. An attack of zero or less takes the normal path below.
        if (atkPoint > 0 && RayFan.IsShield(target.Physics2D?.MainCollider))
        {
            var info = NormalAttack(atkPoint, Meta.DmgGroupId, DamageType.Physical);
            info.Damage = atkPoint;
            target.GetComponent<ComShield>()?.SufferDamage(Entity, ref info);
            return;
        }

        Hit(target, atkPoint, Meta.DmgGroupId, Meta.DmgType, Entity.GetOwnerEntity());
        FunctionManager.ExecFunction(Meta.Funcs, Entity.GameContext, Entity, target);
    }

    // Close units count in all directions. Others must be within the cone of the aim. Returns the first one if several are equal.
    private Entity? SelectTargetOnDir(Vector2d dir)
    {
        // With a direction of length one, the dot product divided by the distance is the cosine of
        // the angle to the aim.
        dir.Normalize();
        var pos = Entity.Transform2D.Pos;
        var entities = Collisions.GetObjectsIncircle<Entity>(pos, CastDistance, Camp, CampCheckType.All, (uint)PhysicsLayer.Unit);
        Entity? chosen = null;
        // Lower than any cosine, so that a close unit straight behind, at -1, can still be chosen.
        var best = -2 * FixedMath.One;
        foreach (var ent in entities)
        {
            if (!ent.Enabled || !Entity.CheckSelection(ent) || !IsTargetKind(ent))
                continue;

            var offset = ent.Transform2D.Pos - pos;
            var distance = Math.Max(MinDistance, offset.Magnitude());
            var cos = FixedMath.FixDiv(dir.Dot(offset), distance);
            var isNear = distance - (ent.Physics2D?.Radius ?? 0) < GameConfig.Instance.WeaponAutoAimDist;
            // A close unit skips the cone but still competes by cosine: at 120 degrees it has -0.5
            // and loses to a distant unit at 0.9, yet wins if it is alone. The check for walls
            // comes last, so it runs only for units that would become the new best.
            if (cos <= best || !isNear && cos <= _aimHalfAngleCos || IsBlocked(pos, ent.Transform2D.Pos, BlockMask))
                continue;

            best = cos;
            chosen = ent;
        }

        entities.RecycleToObjectPool();
        return chosen;
    }
}

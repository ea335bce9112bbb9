/*
 * Implements a melee weapon whose tricks have their own timing, damage, sounds and effects. When
 * an attack starts, OnStartOneAttack schedules the hit and fixes the direction; UpdateOneAttack
 * waits for that moment and then strikes the matching units in the arc around this direction. The
 * chosen target only steers the attack, so other units in the arc are hit as well. The current
 * trick is looked up by CurrentTrickIndex wherever it is needed, so the index must not change
 * between the start of an attack and its hit.
 */
namespace Skirmish.Battle;

/// <summary>A melee weapon with a combo of different attacks, which the code calls tricks.</summary>
[ResMeta(typeof(WeaponMeleeMeta))]
public class WeaponMelee : Weapon
{
    private const float Volume = 0.5f;

    /// <summary>
    /// The limit for SelectTargetOnDir. Outside Auto mode it is 0, which allows the half circle in
    /// front.
    /// </summary>
    private long _aimHalfAngleCos;
    /// <summary>
    /// Fixed when an attack starts. A target that moves during the swing does not turn the arc or
    /// the effect with it.
    /// </summary>
    private Vector2d _atkDir = Vector2d.Right;

    public override Vector2d CurAtkDir => _atkDir;
    public override WeaponCastType CastType => WeaponCastType.Direction;
    public override long AtkSpeed => Meta.AttackSpeed;
    public override long CastDistance => FixedMath.FixMul(
        FixedMath.FixMul(Meta.AtkDistance, Entity.Attr.GetAttrValue(AttrType.Scale)),
        Entity.Attr.GetAttrValue(AttrType.AttackDistanceRatio));
    public override int CastCount => 1;
    public override bool CanFindTarget => SelectOneTarget() != null;
    public override UnitTypeFlag UnitTypeFlag => Meta.TargetType;
    public override CampTypeMask CampTypeMask => Meta.TargetCamp;
    public override int TrickCount => Meta.Tricks.Length;
    public override int TrickAnimIndex => Trick.AnimIndex;

    private WeaponMeleeMeta Meta => (WeaponMeleeMeta)BaseWeaponMeta;
    /// <summary>
    /// Needs a record with at least one trick, which WeaponMeleeMeta.FindProblems checks.
    /// </summary>
    private WeaponMeleeTrickInfo Trick => Meta.Tricks[CurrentTrickIndex];

    public override void Warmup(object? resMeta, uint skinId)
    {
        base.Warmup(resMeta, skinId);
        foreach (var trick in ((WeaponMeleeMeta)resMeta!).Tricks)
        {
            Warmupper.WarmupAudio(trick.AtkAudio, skinId);
            Warmupper.WarmupAudio(trick.HitAudio, skinId);
            Warmupper.WarmupFunction(trick.Funcs, skinId);
            Warmupper.WarmupFunction(trick.SelfFn, skinId);
            Warmupper.WarmupEffects(skinId, trick.HitEffect, trick.AtkEffect);
        }
    }

    public override bool CanAttack(Entity ent) =>
        base.CanAttack(ent) && TargetFilter.Check(Meta.Filter, Entity.GameContext, Entity, ent);

    public override Entity? FindTarget(Vector2d axis) => axis.IsZero() ? SelectNearestTarget()?.Entity : SelectTargetOnDir(axis);

    protected override void OnInitialize()
    {
        base.OnInitialize();
        _atkDir = Vector2d.Right;
        _aimHalfAngleCos = AimMode == WeaponAimMode.Auto ? FixedMath.FixCos(Meta.AimAngle / 2) : 0;
    }

    protected override void OnUninitialize() => CurrentTarget = null;

    protected override void InitAttr()
    {
        base.InitAttr();
        AttrModifies[(int)WeaponAttrType.CastAngle].SetBaseVal(Meta.AtkAngle);
    }

    protected override void OnStartOneAttack()
    {
        ScheduleHit(Trick.AtkTimeRatio);
        // Without a target the attack follows the aim axis if there is one. In the other cases the
        // base class supplies the direction.
        _atkDir = CurrentTarget == null && Axis.NotZero() ? Axis.Normalized : base.CurAtkDir;
    }

    protected override void UpdateOneAttack()
    {
        // Called repeatedly during an attack. Nothing is consumed or hit until the scheduled
        // moment.
        if (!HitsNow())
            return;

        Consume();
        // SelfFn runs once per attack and not once per target, and only if a unit was in range.
        if (HitTargetsAround(Trick))
            FunctionManager.ExecFunction(Trick.SelfFn, Entity.GameContext, Entity, Entity);
    }

    protected override void ShowAtkEffect()
    {
        var trick = Trick;
        BattleHost.View.Sound(new SoundCall(trick.AtkAudio, Entity.SkinId) { On = Entity, By = Entity, Volume = Volume });
        base.ShowAtkEffect();
        // The sound has already been played, so a trick without an effect is still heard.
        if (trick.AtkEffect.Length == 0)
            return;

        var transform = Entity.Transform2D;
        // An attached effect gets a zero position, because it is placed on the entity; a free one
        // gets the entity's current position. The scale is the diameter of the reach, so a cast
        // distance of 1.5 gives 3.
        BattleHost.View.Effect(new EffectCall(trick.AtkEffect, Entity.SkinId, trick.AeTime)
        {
            On = trick.AeAttach ? Entity : null,
            By = Entity,
            Pos = trick.AeAttach ? Vector2d.Zero : transform.Pos,
            Height = FixedMath.FixMul(trick.AeHeight, transform.Scale),
            Scale = 2 * CastDistance,
            Dir = _atkDir,
            DirMode = trick.AeDir,
            WithAttackAnim = true,
        });
    }

    /// <summary>Returns true if any target was within range, even outside the angle of the attack.</summary>
    private bool HitTargetsAround(WeaponMeleeTrickInfo trick)
    {
        var entities = Collisions.GetObjectsIncircle<Entity>(
            Entity.Transform2D.Pos, CastDistance, Camp, CampCheckType.All, (uint)PhysicsLayer.Unit);
        // Calculated once for the whole loop. An angle of 180 degrees gives cos 90, which is 0: a
        // unit 60 degrees off the direction has 0.5 and is struck, one at 120 degrees has -0.5 and
        // is not.
        var halfAngleCos = entities.Count > 0 ? FixedMath.FixCos(CastAngle / 2) : 0;
        var found = false;
        foreach (var ent in entities)
        {
            if (!ent.Enabled || !IsTargetKind(ent))
                continue;

            // Set before the angle is checked, because SelfFn depends on the range alone.
            found = true;
            var dir = (ent.Transform2D.Pos - Entity.Transform2D.Pos).Normalized;
            if (dir.Dot(_atkDir) >= halfAngleCos)
                Strike(trick, ent, dir);
        }

        entities.RecycleToObjectPool();
        return found;
    }

    private void Strike(WeaponMeleeTrickInfo trick, Entity target, Vector2d dir)
    {
        // The modifiers are applied to the attack point of the trick, as there is no single base
        // value for the whole weapon.
        var atkPoint = ApplyAttackRatio(AttrModifies[(int)WeaponAttrType.AtkPoint].GetValue(trick.AtkPoint));
        Hit(target, atkPoint, trick.DmgGroupId, trick.DmgType, Entity);
        FunctionManager.ExecFunction(trick.Funcs, Entity.GameContext, Entity, target);
        ShowHit(trick, target, dir);
    }

    private void ShowHit(WeaponMeleeTrickInfo trick, Entity target, Vector2d dir)
    {
        if (trick.HitEffect.Length > 0)
        {
            var transform = target.Transform2D;
            // The direction points from the attacker to the target, so going back by the radius
            // puts the effect on the near edge. With the attacker at 0 and a target of radius 1 at
            // 5, it appears at 4.
            BattleHost.View.Effect(new EffectCall(trick.HitEffect, Entity.SkinId, trick.HeTime)
            {
                By = Entity,
                Pos = transform.Pos - dir.FixMul(target.Physics2D?.Radius ?? 0),
                Height = transform.Height / 2,
                Clip = true,
            });
        }

        BattleHost.View.Sound(new SoundCall(trick.HitAudio, Entity.SkinId) { On = target, By = Entity, Volume = Volume });
    }

    // Returns the unit closest to the direction of the aim, within its cone. The first one if several are equal.
    private Entity? SelectTargetOnDir(Vector2d dir)
    {
        dir.Normalize();
        var entities = Collisions.GetObjectsIncircle<Entity>(
            Entity.Transform2D.Pos, CastDistance, Camp, CampCheckType.All, (uint)PhysicsLayer.Unit);
        Entity? chosen = null;
        // Starting from the limit of the cone makes one comparison do both jobs: a unit must lie
        // inside the cone and beat the best one so far.
        var best = _aimHalfAngleCos;
        foreach (var ent in entities)
        {
            if (!ent.Enabled || !Entity.CheckSelection(ent) || !IsTargetKind(ent)
                || !TargetFilter.Check(Meta.Filter, Entity.GameContext, Entity, ent))
            {
                continue;
            }

            var offset = ent.Transform2D.Pos - Entity.Transform2D.Pos;
            var distance = offset.Magnitude();
            // A unit at the same position has no direction and would cause a division by zero. It
            // is taken at once, and the break still leads to the recycling of the list.
            if (distance == 0)
            {
                chosen = ent;
                break;
            }

            // For the aim (1, 0) and the offset (3, 4) this is 3 / 5 = 0.6, about 53 degrees. That
            // is outside an aim angle of 90 degrees, which needs more than 0.71.
            var cos = FixedMath.FixDiv(dir.Dot(offset), distance);
            if (cos <= best)
                continue;

            best = cos;
            chosen = ent;
        }

        entities.RecycleToObjectPool();
        return chosen;
    }
}

/*
 * Runs a beam weapon from its own UpdateFrame instead of the attack steps that the other weapons
 * override. A frame first selects or drops the target, then brings beam and sound in line with it,
 * and finally adds time until the next hit is due. CurrentTarget drives all of this, and _isLinked
 * remembers whether there was one at the last RefreshBeam. Code that changes the target must
 * therefore do so before RefreshBeam is called.
 */
namespace Skirmish.Battle;

/// <summary>Connects a beam to the best target within range, and damages or heals it at regular intervals.</summary>
[ResMeta(typeof(WeaponLinkMeta))]
public class WeaponLink : Weapon
{
    /// <summary>
    /// Time collected towards the next hit. It stands still without a target and is not reset when
    /// the target changes, so a new target continues the interval that has begun.
    /// </summary>
    private int _atkTimeMs;
    private int _linkFrame;
    private bool _isLinked;
    private IVisual? _beam;

    public WeaponLinkMeta Meta => (WeaponLinkMeta)BaseWeaponMeta;

    public override WeaponCastType CastType => WeaponCastType.Direction;
    public override long CastDistance => FixedMath.FixMul(
        FixedMath.FixMul(Meta.AtkDistance, Entity.Attr.GetAttrValue(AttrType.Scale)),
        Entity.Attr.GetAttrValue(AttrType.AttackDistanceRatio));

    /// <summary>Milliseconds since the beam was connected to a target.</summary>
    public override int AtkTimeMs => _isLinked ? FrameSynchr.MsSince(_linkFrame) : 0;
    public override bool CanFindTarget => SelectNearestTarget() != null;
    public override UnitTypeFlag UnitTypeFlag => Meta.TargetType;
    public override CampTypeMask CampTypeMask => Meta.TargetCamp;
    public override Vector2d CurAtkDir =>
        CurrentTarget is { } target ? (target.Transform2D.Pos - Entity.Transform2D.Pos).Normalized : Vector2d.Zero;

    protected override bool NeedsTarget => true;

    public override Entity? FindTarget(Vector2d axis) => SelectNearestTarget()?.Entity;

    public override void Warmup(object? resMeta, uint skinId)
    {
        base.Warmup(resMeta, skinId);
        var meta = (WeaponLinkMeta)resMeta!;
        Warmupper.WarmupAudio(meta.AtkAudio, skinId);
        Warmupper.WarmupArtRes(meta.LinkEffect, skinId, 1);
        Warmupper.WarmupFunction(meta.Funcs, skinId);
    }

    // This weapon has no bursts and no magazine, only the beam and its interval.
    public override void UpdateFrame()
    {
        if (IsEquipped && Entity.Abnormity.CheckSelfCanAttack())
            ReselectTarget();
        else
            CurrentTarget = null;

        // Must run before the return below, so that beam and sound end in the same frame in which
        // the target is lost.
        RefreshBeam();
        if (CurrentTarget is not { } target)
        {
            UpdateReload();
            return;
        }

        // With frames of 50 ms and an interval of 120 ms, the third frame reaches 150: one hit,
        // and 30 ms are carried over. There is at most one hit per frame, even if the interval is
        // shorter than a frame.
        _atkTimeMs += FrameSynchr.MsPerFrame;
        // The speed is checked first, so that AttackInterval is only used with a positive one.
        if (AttacksPerSecond <= 0 || _atkTimeMs < AttackInterval())
            return;

        // Keep the remaining time for the next hit, so that small speed increases have an effect.
        _atkTimeMs %= AttackInterval();
        ProcessOneShot(target);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        _atkTimeMs = 0;
    }

    protected override void OnUninitialize()
    {
        // The target is cleared first, so that RefreshBeam sees the link as lost and stops the
        // sound. The visual is told of this before it is released.
        CurrentTarget = null;
        RefreshBeam();
        _beam?.Release();
        _beam = null;
    }

    // A forced target may be behind a wall.
    protected override void ReselectTarget()
    {
        base.ReselectTarget();
        if (CurrentTarget is { } target && IsBehindWall(target))
            CurrentTarget = null;
    }

    /// <summary>
    /// Returns the target with the highest priority, and among those the one whose edge is closest. Targets behind walls are ignored.
    /// </summary>
    protected override ComGameUnit? SelectNearestTarget()
    {
        var pos = Entity.Transform2D.Pos;
        var entities = Collisions.GetObjectsIncircle<Entity>(pos, CastDistance, Camp, CampCheckType.All, (uint)PhysicsLayer.Unit);
        ComGameUnit? chosen = null;
        // Start values that any unit with a priority of 0 or more beats, whatever its distance.
        var (bestPriority, bestDistance) = (-1, long.MaxValue);
        foreach (var ent in entities)
        {
            if (!ent.Enabled || !Entity.CheckSelection(ent) || !IsTargetKind(ent))
                continue;

            var priority = GameCommon.GetSelectionPrioriy(ent.Unit!.UnitFlag, Meta.SelPri);
            // Measured to the edge, so large units count as closer: a center 5 away with radius 2
            // gives 3 and beats a center 4 away with radius 0.5. The result is negative if the
            // owner stands inside the radius.
            var distance = pos.Distance(ent.Transform2D.Pos) - (ent.Physics2D?.Radius ?? 0);
            var isWorse = priority < bestPriority || priority == bestPriority && distance >= bestDistance;
            // The wall is checked last, only for units that would replace the current choice.
            if (isWorse || IsBehindWall(ent))
                continue;

            (chosen, bestPriority, bestDistance) = (ent.Unit, priority, distance);
        }

        entities.RecycleToObjectPool();
        return chosen;
    }

    private bool IsBehindWall(Entity ent) => IsBlocked(Entity.Transform2D.Pos, ent.Transform2D.Pos, PhysicsLayer.BulletBlock);

    private void ProcessOneShot(Entity target)
    {
        var atkPoint = FixedMath.FixMul(Meta.AtkPoint, Entity.Attr.GetAttrValue(AttrType.AttackPointRatio));
        // The callbacks enclose the hit: the stop callback comes only after the damage is dealt
        // and the functions have run.
        Ctrl.StartOneAttackCallback.Raise(this);
        Hit(target, atkPoint, Meta.DmgGroupId, DamageType.Physical, Entity.GetOwnerEntity());
        FunctionManager.ExecFunction(Meta.Funcs, Entity.GameContext, Entity, target);
        Ctrl.StopOneAttackCallback.Raise(this, true);
    }

    private void RefreshBeam()
    {
        var isLinked = CurrentTarget != null;
        // Only gaining or losing a target counts as a change. A direct switch from one target to
        // another keeps the beam, the sound and _linkFrame, so AtkTimeMs runs on.
        if (_isLinked == isLinked)
            return;

        _isLinked = isLinked;
        _linkFrame = FrameSynchr.CurrentFrame;
        // Without an effect name there is no visual, but the link, its time and the sound work as
        // usual.
        if (Meta.LinkEffect.Length > 0)
            _beam ??= BattleHost.View.Attach(this);
        _beam?.Changed();
        if (isLinked)
            StartSound(Meta.AtkAudio);
        else
            StopSound();
    }
}

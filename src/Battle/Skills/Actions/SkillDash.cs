/*
 * Moves the caster along a direction fixed at the cast and carries along the enemies it meets.
 * EnterUsing locks the caster, UpdateUsing waits for the delay and then, in each frame, grabs
 * entities ahead, pushes them and moves the caster, and ExitUsing releases everything. The charge
 * ends when its time is over, when the skill is no longer ready for use, when a pushed entity
 * touches a wall, or when the caster itself meets a wall or a hole. The locks applied on the way
 * must be released in ExitUsing, and _grabbed records which entities hold one.
 */
namespace Skirmish.Battle;

/// <summary>The caster charges forward and pushes enemies along, for a limited time or until it is stopped by a wall or a hole.</summary>
[ResMeta(typeof(SkillDashMeta))]
public sealed class SkillDash : Skill
{
    // The cosine of 45 degrees. The caster is only stopped by walls and holes within this angle. Pushed entities are stopped by any wall
    // ahead.
    private const long MinStopCos = 707_100;

    /// <summary>Milliseconds in which walls do not stop the caster. Measured from the cast, including the delay.</summary>
    private const int IgnoreWallsMs = 300;

    // Pushed entities pass over holes, and fall when they are released.
    private static readonly MovementLock PushedLock = new(
        PhysicsLayer.Hole, EntityAbnormityType.ForbidMove, EntityAbnormityType.ForbidAttack, EntityAbnormityType.ForbidSkill);
    /// <summary>
    /// Unlike the lock of pushed entities, this one names no physics layer, so holes still matter
    /// to the caster and can end the charge in IsStopped.
    /// </summary>
    private static readonly MovementLock CasterLock = new(
        0, EntityAbnormityType.PauseMove, EntityAbnormityType.PauseAttack, EntityAbnormityType.PauseSkill);

    private readonly AnimPlayInfo _castAnim = new() { Mode = AnimMode.Clamp };
    private readonly AnimPlayInfo _loopAnim = new() { Mode = AnimMode.Loop };
    /// <summary>
    /// Entities that are being pushed and hold a PushedLock. Handles are kept instead of
    /// references, so an entry can read as null later and loops must skip it.
    /// </summary>
    private readonly PoolObjectHandleList<Entity> _grabbed = [];
    /// <summary>
    /// Time since the cast, including the delay.
    /// </summary>
    private int _timeMs;
    private Vector2d _dir;
    private IVisual? _visual;

    public override CastType CastType => CastType.Direction;
    public override CampTypeMask CampType => CampTypeMask.EnemyCamp;
    public override UnitTypeFlag TargetType => UnitTypeFlag.Monster | UnitTypeFlag.Role;
    public override long CastHeight => Entity.Transform2D.Height / 2;

    public SkillDashMeta Meta => (SkillDashMeta)Res.Meta!;

    /// <summary>True when the delay before the charge has passed.</summary>
    public bool IsCharging { get; private set; }
    public override Vector2d CurrentDir => _dir;

    public override Vector2d GetDefaultDirection(Vector2d def) => GetDirectionToTarget(def);

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupFunction(Meta.HitBlockFunc, skinId);
        Warmupper.WarmupFunction(Meta.HitFunc, skinId);
        Warmupper.WarmupFunction(Meta.HitEndFunc, skinId);
        Warmupper.WarmupArtRes(Meta.FrontRes, skinId, 1);
        Warmupper.WarmupArtRes(Meta.BackRes, skinId, 1);
    }

    protected override void OnInitialize()
    {
        // Speed is per second and time in milliseconds, hence the division. The defaults give 2000
        // * 5_000_000 / 1000 = 10_000_000, which is 10 units.
        AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(Meta.TimeMs * Meta.Speed / 1000);
        AttrModifies[(int)SkillAttrType.CastRadius].SetBaseVal(Meta.Raidus);
        (_castAnim.Name, _loopAnim.Name) = (Meta.CastAnim, Meta.LoopAnim);
    }

    protected override void OnUninitialize()
    {
        _visual?.Release();
        _visual = null;
    }

    protected override void EnterUsing()
    {
        CasterLock.Apply(Entity);
        IsCharging = false;
        _timeMs = 0;
        _grabbed.Clear();
        // Copied once, so aiming during the charge does not steer it.
        _dir = TargetDir;
        if (Meta.CastAnim.Length > 0)
            Entity.View.PlayAnim(_castAnim);
    }

    protected override void UpdateUsing()
    {
        _timeMs += FrameSynchr.MsPerFrame;
        // With a delay of 0, the charge starts in the first update.
        if (_timeMs < Meta.DelayMs)
            return;

        if (!IsCharging)
            StartCharge();

        // The speed goes through the modifiers of the cast distance. A changed range therefore
        // makes the charge faster or slower, while its duration stays the same.
        var speed = AttrModifies[(int)SkillAttrType.CastDistance].GetValue(Meta.Speed);
        // The distance for one frame. A speed of 5_000_000 and a frame of 50 ms give 250_000, a
        // quarter of a unit.
        var step = _dir.FixMul(speed * FrameSynchr.MsPerFrame / 1000);
        Entity.Transform2D.SetDirection(_dir, null);
        // Done before pushing, so that newly grabbed entities already move with this frame's step.
        GrabEntitiesAhead();
        // PushGrabbed must come first, because it also moves the entities. If either check is
        // true, the caster does not take this step.
        if (PushGrabbed(step) || IsStopped())
        {
            ChangeState(SkillState.Cooldown);
            return;
        }

        Entity.Transform2D.ChangePosition(step, TransformType.Effect, null);
        // The clock includes the delay, so it is added here: with a delay of 200 and a time of
        // 2000, the charge ends at 2200.
        if (_timeMs >= Meta.DelayMs + Meta.TimeMs || !ReadyForUse)
            ChangeState(SkillState.Cooldown);
    }

    protected override void ExitUsing()
    {
        // Cleared before Changed is called, so that the visual finds the charge ended.
        IsCharging = false;
        _visual?.Changed();
        if (Meta.CastAnim.Length > 0)
            Entity.View.StopAnim(Meta.CastAnim, AnimLayer.Main);

        if (Meta.LoopAnim.Length > 0)
            Entity.View.StopAnim(Meta.LoopAnim, AnimLayer.Main);

        // Also correct if the skill ends during the delay, because the list is still empty then.
        ReleaseGrabbed();
        CasterLock.Release(Entity);
    }

    private void StartCharge()
    {
        IsCharging = true;
        if (Meta.LoopAnim.Length > 0)
            Entity.View.PlayAnim(_loopAnim);

        // Attached at the first charge and kept for later ones until OnUninitialize releases it.
        // If Attach returns null, the next charge tries again.
        _visual ??= BattleHost.View.Attach(this);
        _visual?.Changed();
    }

    private void GrabEntitiesAhead()
    {
        // The search accepts all camps; CanGrab sorts out the caster's own.
        var entities = Collisions.GetObjectsIncircle<Entity>(
            Entity.Transform2D.Pos, Meta.Raidus, Camp, CampCheckType.All, (uint)PhysicsLayer.Unit);
        foreach (var ent in entities)
        {
            if (CanGrab(ent))
                Grab(ent);
        }

        // The list goes back to its pool and must not be used after this.
        entities.RecycleToObjectPool();
    }

    /// <summary>
    /// Accepts living, movable units of another camp that can be controlled and are not behind the
    /// caster. A dot product of 0, exactly beside it, still counts. Entities already in the list
    /// are refused, so HitFunc does not run again for them.
    /// </summary>
    private bool CanGrab(Entity ent) =>
        ent.CampId != Entity.CampId
        && (ent.Physics2D!.MainCollider.Flag & ColliderFlag.Static) == 0
        && ent.Unit is { IsAlive: true }
        && !ent.Abnormity.Check(EntityAbnormityType.IgnoreCtrl)
        && (ent.Transform2D.Pos - Entity.Transform2D.Pos).Dot(_dir) >= 0
        && !_grabbed.Contains(ent);

    private void Grab(Entity ent)
    {
        _grabbed.Add(ent);
        PushedLock.Apply(ent);
        FunctionManager.ExecFunction(Meta.HitFunc, Entity.GameContext, Entity, ent);
    }

    /// <summary>Returns true if any pushed entity touches a wall.</summary>
    private bool PushGrabbed(Vector2d step)
    {
        // The loop does not end at the first blocked entity, because the others must still be
        // moved and HitBlockFunc runs for each one that touches a wall. The limit 0 accepts
        // contacts anywhere in the front half, and IgnoreWallsMs does not apply here.
        var isBlocked = false;
        for (var i = 0; i < _grabbed.Count; i++)
        {
            if (_grabbed[i] is not { } ent)
                continue;

            if (IsTouchingAhead(ent, PhysicsLayer.Block, 0))
            {
                isBlocked = true;
                FunctionManager.ExecFunction(Meta.HitBlockFunc, Entity.GameContext, Entity, ent);
            }

            ent.Transform2D.ChangePosition(step, TransformType.Effect, null);
        }

        return isBlocked;
    }

    /// <summary>
    /// Holes count from the first frame of the charge, walls only later. With a delay of 200, walls
    /// are ignored for about the first 100 ms of the charge; with a delay of 400, not at all.
    /// </summary>
    private bool IsStopped() =>
        IsTouchingAhead(Entity, PhysicsLayer.Hole, MinStopCos)
        || _timeMs > IgnoreWallsMs && IsTouchingAhead(Entity, PhysicsLayer.Block, MinStopCos);

    /// <summary>
    /// Compares the direction from the entity to the contact with the charge direction, also for
    /// pushed entities. A contact 60 degrees off has a cosine of 500_000: that is below MinStopCos,
    /// so it does not stop the caster, but it is above 0 and blocks a pushed entity.
    /// </summary>
    private bool IsTouchingAhead(Entity ent, PhysicsLayer layer, long minDot)
    {
        foreach (var contact in ent.Physics2D!.MainCollider.CollisionList)
        {
            if (contact.Pair.Status == CollisionStatus.None || (contact.Other.Mask & (uint)layer) == 0)
                continue;

            if ((contact.Pair.CollisionPos - ent.Transform2D.Pos).Normalized.Dot(_dir) > minDot)
                return true;
        }

        return false;
    }

    private void ReleaseGrabbed()
    {
        for (var i = 0; i < _grabbed.Count; i++)
        {
            if (_grabbed[i] is not { } ent)
                continue;

            // The lock is released before HitEndFunc runs, so its functions act on an entity that
            // this skill no longer holds.
            PushedLock.ReleaseAndFall(ent, Entity);
            FunctionManager.ExecFunction(Meta.HitEndFunc, Entity.GameContext, Entity, ent);
        }

        _grabbed.Clear();
    }
}

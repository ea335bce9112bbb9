namespace Skirmish.Battle;

/// <summary>Hits all along its rays while it is pressed.</summary>
[ResMeta(typeof(WeaponEmitMeta))]
public class WeaponEmit : Weapon
{
    private const float Volume = 0.5f;
    private const long NearestDistance = 100;

    private readonly Predicate<SimCollider> _blocks;
    private readonly Predicate<SimCollider> _canHit;
    private readonly Action<SimCollider> _collect;
    private readonly List<PoolObjectHandle<Entity>> _targetList = [];
    private BaseAttr _atkDistAttr = null!;
    private long _aimHalfAngleCos;
    private uint _soundHandle;
    private IVisual? _beam;

    public WeaponEmit()
    {
        _blocks = CheckBlock;
        _canHit = CheckCanAttack;
        _collect = CollectAttackTarget;
    }

    /// <summary>How far the jet reaches now.</summary>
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
        _atkDistAttr = Entity.Attr.GetAttr(AttrType.AttackDistanceRatio, true)!;
        _soundHandle = 0;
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
        if (Meta.AtkAudio.Length > 0)
        {
            _soundHandle = BattleHost.View.Sound(
                new SoundCall(Meta.AtkAudio, Entity.SkinId) { On = Entity, By = Entity, Loop = true, Volume = Volume });
        }

        _beam ??= BattleHost.View.Attach(this);
        _beam?.Changed();
    }

    protected override void OnEndAttack()
    {
        _beam?.Changed();
        StopSound();
    }

    protected override void UpdateOneAttack()
    {
        var distance = CastDistance;
        var pos = Entity.Transform2D.Pos;
        var blocked = Collisions.RayCast(
            pos, pos + CurAtkDir.FixMul(distance), false, Camp, CampCheckType.All,
            (uint)(PhysicsLayer.BulletBlock | PhysicsLayer.Shield), _blocks, out _, out var wall);
        CurrentEmitDistance = blocked ? wall : distance;
    }

    // Also when the burst stops in the middle of a tick: what was begun is delivered.
    protected override void OnEndOneAttack()
    {
        Consume();
        CollectTargets();
        foreach (var target in _targetList)
        {
            if (target.Value is { } ent)
                Shoot(ent);
        }

        _targetList.Clear();
    }

    private void CollectTargets()
    {
        _targetList.Clear();
        var rays = Meta.RayCount;
        var step = rays > 1 ? CastAngle / (rays - 1) : 0;
        var start = rays > 1 ? -CastAngle / 2 : 0;
        var pos = Entity.Transform2D.Pos;
        for (var i = 0; i < rays; i++)
        {
            var dir = CurAtkDir.Rotated(start + i * step);
            Collisions.RayCastAll(
                pos, pos + dir.FixMul(CurrentEmitDistance), false, Camp, CampCheckType.All,
                (uint)(PhysicsLayer.Unit | PhysicsLayer.Shield), _canHit, _collect);
        }
    }

    private void Shoot(Entity target)
    {
        var atkPoint = Strengthen(AtkPoint);
        if (atkPoint > 0 && IsShield(target.Physics2D?.MainCollider))
        {
            var info = NormalAttack(atkPoint, Meta.DmgGroupId, DamageType.Physical);
            info.Damage = atkPoint;
            target.GetComponent<ComShield>()?.SufferDamage(Entity, ref info);
            return;
        }

        Hit(target, atkPoint, Meta.DmgGroupId, Meta.DmgType, Entity.GetOwnerEntity()!);
        FunctionManager.ExecFunction(Meta.Funcs, Entity.GameContext, Entity, target);
    }

    private static bool IsShield(SimCollider? collider) => collider != null && (collider.Mask & (uint)PhysicsLayer.Shield) != 0;

    // Shields of the own side let the jet through.
    private bool CheckBlock(SimCollider collider) =>
        (collider.Mask & (uint)PhysicsLayer.BulletBlock) != 0
        || collider.UserData is Entity ent && ent.CampId != Entity.CampId;

    private bool CheckCanAttack(SimCollider collider)
    {
        if (collider.UserData is not Entity { Enabled: true } ent)
            return false;

        return IsShield(collider) ? ent.CampId != Entity.CampId : Entity.CheckSelection(ent) && IsTargetKind(ent);
    }

    private void CollectAttackTarget(SimCollider collider)
    {
        PoolObjectHandle<Entity> target = (Entity)collider.UserData!;
        if (!_targetList.Contains(target))
            _targetList.Add(target);
    }

    private void StopSound()
    {
        if (_soundHandle == 0)
            return;

        BattleHost.View.StopSound(_soundHandle);
        _soundHandle = 0;
    }

    // Near units count in any direction, far ones only inside the aim's cone; the earlier one of equals.
    private Entity? SelectTargetOnDir(Vector2d dir)
    {
        dir.Normalize();
        var pos = Entity.Transform2D.Pos;
        var around = Collisions.GetObjectsIncircle<Entity>(pos, CastDistance, Camp, CampCheckType.All, (uint)PhysicsLayer.Unit);
        Entity? chosen = null;
        var best = -2 * FixedMath.One;
        foreach (var ent in around)
        {
            if (!ent.Enabled || !Entity.CheckSelection(ent) || !IsTargetKind(ent))
                continue;

            var offset = ent.Transform2D.Pos - pos;
            var distance = Math.Max(NearestDistance, offset.Magnitude());
            var cos = FixedMath.FixDiv(dir.Dot(offset), distance);
            var isNear = distance - (ent.Physics2D?.Radius ?? 0) < GameConfig.Instance.WeaponAutoAimDist;
            if (cos <= best || !isNear && cos <= _aimHalfAngleCos || IsBlocked(pos, ent.Transform2D.Pos))
                continue;

            best = cos;
            chosen = ent;
        }

        around.RecycleToObjectPool();
        return chosen;
    }

    private bool IsBlocked(Vector2d from, Vector2d to) =>
        Collisions.RayCast(from, to, false, Camp, CampCheckType.All, (uint)PhysicsLayer.BulletBlock);
}

namespace Skirmish.Battle;

/// <summary>Keeps a beam on the best target in reach and works on it at a steady rate, to hurt or to heal.</summary>
[ResMeta(typeof(WeaponLinkMeta))]
public class WeaponLink : Weapon
{
    private int _atkTimeMs;
    private bool _isLinked;
    private IVisual? _beam;

    public WeaponLinkMeta Meta => (WeaponLinkMeta)BaseWeaponMeta;

    public override WeaponCastType CastType => WeaponCastType.Direction;
    public override long CastDistance => FixedMath.FixMul(Meta.AtkDistance, Entity.Attr.GetAttrValue(AttrType.Scale));
    public override bool CanFindTarget => SelectNearestTarget() != null;
    public override UnitTypeFlag UnitTypeFlag => Meta.TargetType;
    public override CampTypeMask CampTypeMask => Meta.TargetCamp;
    public override Vector2d CurAtkDir =>
        CurrentTarget is { } target ? (target.Transform2D.Pos - Entity.Transform2D.Pos).Normalized : Vector2d.Zero;

    public override void Warmup(object? resMeta, uint skinId)
    {
        base.Warmup(resMeta, skinId);
        var meta = (WeaponLinkMeta)resMeta!;
        Warmupper.WarmupAudio(meta.AtkAudio, skinId);
        Warmupper.WarmupArtRes(meta.LinkEffect, skinId, 1);
        Warmupper.WarmupFunction(meta.Funcs, skinId);
    }

    // No bursts, no magazine: only the beam, and the time between two of its hits.
    public override void UpdateFrame()
    {
        SetTarget(IsEquipped && Entity.Abnormity.CheckSelfCanAttack() ? SelectNearestTarget()?.Entity : null);
        if (CurrentTarget is not { } target)
        {
            UpdateReload();
            return;
        }

        var speed = FixedMath.FixMul(Meta.AttackSpeed, Entity.Attr.GetAttrValue(AttrType.AttackSpeedRatio));
        _atkTimeMs += FrameSynchr.MsPerFrame;
        if (speed <= 0 || _atkTimeMs < FixedMath.FixInv(speed) * 1000 / FixedMath.One)
            return;

        ProcessOneShot(target);
        _atkTimeMs = 0;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        _atkTimeMs = 0;
    }

    protected override void OnUninitialize()
    {
        SetTarget(null);
        _beam?.Release();
        _beam = null;
    }

    /// <summary>The highest priority wins, then the one whose edge is nearest. Nobody is hit through a wall.</summary>
    protected override ComGameUnit? SelectNearestTarget()
    {
        var pos = Entity.Transform2D.Pos;
        var around = Collisions.GetObjectsIncircle<Entity>(pos, Meta.AtkDistance, Camp, CampCheckType.All, (uint)PhysicsLayer.Unit);
        ComGameUnit? chosen = null;
        var (bestPriority, bestDistance) = (-1, long.MaxValue);
        foreach (var ent in around)
        {
            if (!ent.Enabled || !Entity.CheckSelection(ent) || !IsTargetKind(ent))
                continue;

            var priority = GameCommon.GetSelectionPrioriy(ent.Unit!.UnitFlag, Meta.SelPri);
            var distance = pos.Distance(ent.Transform2D.Pos) - (ent.Physics2D?.Radius ?? 0);
            var isWorse = priority < bestPriority || priority == bestPriority && distance >= bestDistance;
            if (isWorse || IsBlocked(pos, ent.Transform2D.Pos, PhysicsLayer.BulletBlock))
                continue;

            (chosen, bestPriority, bestDistance) = (ent.Unit, priority, distance);
        }

        around.RecycleToObjectPool();
        return chosen;
    }

    private void ProcessOneShot(Entity target)
    {
        var atkPoint = FixedMath.FixMul(Meta.AtkPoint, Entity.Attr.GetAttrValue(AttrType.AttackPointRatio));
        if (atkPoint > 0)
        {
            var info = new AttackInfo(Entity, atkPoint, Meta.DmgGroupId, DamageType.Physical, 0, canKill: true);
            target.Unit?.BeAttack(ref info);
        }
        else if (atkPoint < 0)
        {
            target.Unit?.Recover(-atkPoint, Meta.DmgGroupId, Entity.GetOwnerEntity());
        }

        FunctionManager.ExecFunction(Meta.Funcs, Entity.GameContext, Entity, target);
    }

    private void SetTarget(Entity? target)
    {
        CurrentTarget = target;
        if (_isLinked == (target != null))
            return;

        _isLinked = !_isLinked;
        if (Meta.LinkEffect.Length > 0)
            _beam ??= BattleHost.View.Attach(this);
        _beam?.Changed();
        if (target != null)
            StartSound(Meta.AtkAudio);
        else
            StopSound();
    }
}

/*
 * Takes over the death of the owner as its die processor. Entering death moves a ready skill to
 * Using, which locks the unit, changes its speed and swaps its looks; the death updates then count
 * up to the explosion, which finally sets the unit to Dead. Leaving death moves the skill to
 * Cooldown, and ExitUsing undoes what EnterUsing did.
 */
namespace Skirmish.Battle;

/// <summary>Delays the death of its owner, which keeps running, cannot be hit, and finally explodes.</summary>
[ResMeta(typeof(SkillDeathExplodeMeta))]
public sealed class SkillDeathExplode : PassiveSkill, IUnitDieProcessor
{
    private const float EffectTime = 2;

    private static readonly MovementLock DyingLock = new(
        PhysicsLayer.Hole, EntityAbnormityType.ForbidNormalBuff, EntityAbnormityType.ForbidSelection,
        EntityAbnormityType.IgnoreCollision, EntityAbnormityType.ForbidAttack, EntityAbnormityType.ForbidSkill);

    /// <summary>
    /// The same node is passed to the change and to the revert, so it must live as long as the
    /// skill.
    /// </summary>
    private readonly PerformerChangeNode _node = new();
    private readonly Predicate<Entity> _isVictim;
    private int _deathTime;

    public SkillDeathExplode() => _isVictim = ent => ent.CampId != Entity.CampId && ent.Unit is { IsAlive: true };

    private SkillDeathExplodeMeta Meta => (SkillDeathExplodeMeta)Res.Meta!;
    private ComGameUnit Unit => Entity.Unit!;

    /// <summary>
    /// A skill that is not ready, for example during its cooldown, lets the unit die at once
    /// without an explosion.
    /// </summary>
    public void OnUnitEnterDeath()
    {
        if (State == SkillState.Ready)
            ChangeState(SkillState.Using);
        else
            Unit.ChangeUnitState(UnitState.Dead);
    }

    /// <summary>
    /// Counts whole frames, so the explosion comes on the first frame at or past the delay. If a
    /// frame lasted 66 ms, a delay of 2000 would end on the 31st update, at 2046.
    /// </summary>
    public void OnUnitUpdateDeath()
    {
        _deathTime += FrameSynchr.MsPerFrame;
        if (_deathTime >= Meta.ExplodeDelayMs)
            Explode();
    }

    /// <summary>
    /// After a death without the dying phase the state is not Using, and there is nothing to undo.
    /// </summary>
    public void OnUnitExitDeath()
    {
        if (State == SkillState.Using)
            ChangeState(SkillState.Cooldown);
    }

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupFunction(Meta.Func, skinId);
        Warmupper.WarmupArtRes(Meta.Effect, skinId, 1);
        Warmupper.WarmupArtRes(Meta.PerformerRes, skinId, 1);
    }

    protected override void OnInitialize()
    {
        Unit.DieProcessor = this;
        _deathTime = 0;
        _node.Res = Meta.PerformerRes;
        _node.Priority = Meta.PerformerPriority;
    }

    protected override void OnUninitialize() => Unit.DieProcessor = null;

    /// <summary>
    /// Left empty to replace the version of PassiveSkill, which would start the dying phase as soon
    /// as the skill is ready.
    /// </summary>
    protected override void UpdateReady()
    {
    }

    protected override void EnterUsing()
    {
        Entity.Buff.ClearRemovableBuffs();
        DyingLock.Apply(Entity);
        ChangeSpeed(inv: false);
        _deathTime = 0;
        if (Meta.PerformerRes.Length > 0)
            Entity.View.ChangePerformerRes(_node);

        if (Meta.MoveAnim.Length > 0)
            Entity.View.PlayAnim(new AnimPlayInfo { Name = Meta.MoveAnim, Mode = AnimMode.Loop });
    }

    /// <summary>
    /// Undoes the steps of EnterUsing in reverse order. The conditions must stay the same in both
    /// methods, or something would be reverted that was never applied, or the other way round.
    /// </summary>
    protected override void ExitUsing()
    {
        if (Meta.MoveAnim.Length > 0)
            Entity.View.StopAnim(Meta.MoveAnim, AnimLayer.Main);

        if (Meta.PerformerRes.Length > 0)
            Entity.View.RevertPerformerRes(_node);

        ChangeSpeed(inv: true);
        DyingLock.Release(Entity);
    }

    private void ChangeSpeed(bool inv) =>
        Entity.Attr.ChangeAttr(AttrType.MoveSpeed, AttrParam.Mul1, Meta.MoveSpeedRatio, Entity, inv);

    private void Explode()
    {
        var pos = Entity.Transform2D.Pos;
        // Scale is a diameter, hence twice the radius.
        BattleHost.View.Effect(new EffectCall(Meta.Effect, SkinId, EffectTime)
        {
            Pos = pos,
            Scale = 2 * Meta.Radius,
            Clip = true,
        });
        BattleHost.View.Sound(new SoundCall(Meta.Audio, SkinId) { On = Entity });

        var victims = Collisions.GetObjectsIncircle(
            pos, Meta.Radius, Camp, CampCheckType.All, (uint)PhysicsLayer.Unit, _isVictim);
        foreach (var victim in victims)
            FunctionManager.ExecFunction(Meta.Func, Entity.GameContext, Entity, victim);

        // The list goes back to the pool here and must not be used afterwards.
        victims.RecycleToObjectPool();
        Unit.ChangeUnitState(UnitState.Dead);
    }
}

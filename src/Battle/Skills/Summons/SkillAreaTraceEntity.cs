namespace Skirmish.Battle;

/// <summary>Sends an entity to each target nearby. It stays with the target, and returns when the target leaves the area.</summary>
[ResMeta(typeof(SkillAreaTraceEntityMeta))]
public sealed class SkillAreaTraceEntity : PassiveSkill
{
    private readonly PoolObjectHandleList<Entity> _targetList = [];
    private readonly List<TraceInfo> _traceList = [];
    private int _timeMs;
    private uint _sound;

    public override CampTypeMask CampType => Meta.TargetCamp;
    public override UnitTypeFlag TargetType => Meta.TargetType;
    public override int CastCount => 0;

    private SkillAreaTraceEntityMeta Meta => (SkillAreaTraceEntityMeta)Res.Meta!;
    private Vector2d CasterPos => Entity.Transform2D.Pos;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupEntity(Meta.EntResId, skinId);
    }

    protected override void OnInitialize() => AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(Meta.Radius);
    protected override void EnterUsing() => _timeMs = 0;

    protected override void UpdateReady()
    {
        if (ReadyForUse)
            ChangeState(SkillState.Using);
    }

    protected override void UpdateUsing()
    {
        if (!ReadyForUse)
        {
            ChangeState(SkillState.Cooldown);
            return;
        }

        _traceList.RemoveAll(static trace => !trace.TraceEntity.HasValue);
        _timeMs += FrameSynchr.MsPerFrame;
        if (_timeMs >= Meta.SearchItvlMs)
        {
            _timeMs = 0;
            FindTargets(_targetList, CastDistance, true);
            RefreshTraceList();
        }

        UpdateTraceMove();
        UpdateSound(_traceList.Count > 0);
    }

    protected override void ExitUsing()
    {
        UpdateSound(false);
        foreach (var trace in _traceList)
            trace.TraceEntity.Value?.DestroySelf();

        _traceList.Clear();
        _targetList.Clear();
    }

    private void RefreshTraceList()
    {
        foreach (var target in _targetList)
        {
            if (FindTracer(target!) is >= 0 and var idx)
                _traceList[idx] = _traceList[idx] with { Target = target };
            else if (CreateTracer() is { } tracer)
                _traceList.Add(new TraceInfo(tracer, target));
        }
    }

    /// <summary>
    /// Returns the index of the tracer that already follows the target, or else of the nearest idle one that is closer than the caster. -1
    /// if there is none.
    /// </summary>
    private int FindTracer(Entity target)
    {
        var pos = target.Transform2D.Pos;
        var (chosen, best) = (-1, pos.SqrDistance(CasterPos));
        for (var i = 0; i < _traceList.Count; i++)
        {
            var trace = _traceList[i];
            if (trace.Target.Value == target)
                return i;

            if (trace.Target.HasValue)
                continue;

            var distance = trace.TraceEntity.Value!.Transform2D.Pos.SqrDistance(pos);
            if (distance < best)
                (chosen, best) = (i, distance);
        }

        return chosen;
    }

    private Entity? CreateTracer()
    {
        var info = GetCreateInfo(Meta.EntResId, Entity.SkinId);
        info.HeightPos = FixedMath.FixMul(Entity.Transform2D.Scale, Meta.Height);
        return Entity.GameContext.EntityMgr.CreateEntity(info);
    }

    private void UpdateTraceMove()
    {
        var step = Meta.Speed * FrameSynchr.MsPerFrame / 1000;
        for (var i = 0; i < _traceList.Count;)
        {
            var trace = _traceList[i];
            if (trace.Target.Value is { } target)
                Chase(i++, target, step);
            else if (Approach(trace.TraceEntity.Value!, CasterPos, step))
                i++;
            else
                EndTrace(i);
        }
    }

    private void Chase(int idx, Entity target, long step)
    {
        var pos = target.Transform2D.Pos;
        var tracer = _traceList[idx].TraceEntity.Value!;
        if (!Entity.CheckSelection(target) || pos.SqrDistance(CasterPos) > FixedMath.FixSquare(Meta.Radius))
            _traceList[idx] = new TraceInfo(tracer, null);
        else if (!Approach(tracer, pos, step))
            tracer.Transform2D.SetPosition(pos, TransformType.Move, Entity);
    }

    private void EndTrace(int idx)
    {
        _traceList[idx].TraceEntity.Value!.DestroySelf();
        _traceList.RemoveAt(idx);
    }

    /// <summary>Moves the tracer towards the position. Returns false without moving it if the position is within a single step.</summary>
    private static bool Approach(Entity tracer, Vector2d pos, long step)
    {
        var offset = pos - tracer.Transform2D.Pos;
        if (offset.SqrMagnitude() <= FixedMath.FixSquare(step))
            return false;

        tracer.Transform2D.ChangePosition(offset.GetNormalizeTo(step), TransformType.Move, null);
        return true;
    }

    private void UpdateSound(bool isOn)
    {
        if (Meta.Aduio.Length == 0 || isOn == (_sound != 0))
            return;

        if (isOn)
        {
            _sound = BattleHost.View.Sound(new SoundCall(Meta.Aduio, SkinId) { On = Entity, Loop = true });
            return;
        }

        BattleHost.View.StopSound(_sound);
        _sound = 0;
    }

    /// <summary>Without a target, the tracer returns to the caster.</summary>
    private readonly record struct TraceInfo(PoolObjectHandle<Entity> TraceEntity, PoolObjectHandle<Entity> Target);
}

namespace Skirmish.Battle;

/// <summary>
/// A state machine for an entity. Each state has its own functions, buff and sequence. When the buff and the sequence have both ended, the
/// next state follows.
/// </summary>
[ResMeta(typeof(ResTrigger))]
public sealed class ComTrigger : ComBase<ResTrigger>, IFrameUpdator
{
    private TriggerItem? _curStateItem;
    private PoolObjectHandle<Entity> _curStateSource;
    private PoolObjectHandle<FunctionSeq> _seq;
    private int _leaveCnt;
    private bool _isLeaving;

    /// <summary>-1 for none.</summary>
    public int State { get; private set; } = -1;

    /// <summary>
    /// Enters a state, triggered by <paramref name="ent"/>. If <paramref name="checkBreak"/> is set, states that cannot be interrupted are
    /// not left.
    /// </summary>
    public void Trigger(Entity? ent, int triggerIdx, bool checkBreak)
    {
        if (!Enabled || _isLeaving || (uint)triggerIdx >= (uint)Meta.States.Length || !LeaveCurrentState(checkBreak))
            return;

        var item = Meta.States[triggerIdx];
        (State, _curStateItem, _curStateSource) = (triggerIdx, item, ent);

        // The functions may already have changed the state.
        var leaveCnt = _leaveCnt;
        FunctionManager.ExecFunction(item.Fns, Entity.GameContext, Entity, ent);
        if (leaveCnt != _leaveCnt)
            return;

        if (item.BuffId != 0)
            Entity.Buff.AddBuff(item.BuffId, Entity.SkinId, _curStateSource.Value, 1, 0);

        if (item.SeqId != 0)
            _seq = StartSequence(item.SeqId, ent);
    }

    /// <summary>Returns false if the state cannot be left.</summary>
    public bool LeaveCurrentState(bool checkBreak)
    {
        if (_curStateItem is not { } item)
            return true;

        if (checkBreak && !item.CanBreak)
            return false;

        var (source, sequence) = (_curStateSource, _seq);
        (State, _curStateItem, _curStateSource, _seq) = (-1, null, default, default);
        _leaveCnt++;

        // Removing the buff or stopping the sequence must not trigger a state itself, because the caller sets the next one.
        _isLeaving = true;
        if (item.BuffId != 0)
            Entity.Buff.RemoveBuff(item.BuffId, source.Value);

        if (sequence.Value is { Running: true } running)
            running.Stop();

        _isLeaving = false;
        return true;
    }

    public void UpdateFrame()
    {
        if (_curStateItem is { Next: >= 0 } item && !IsLasting(item))
            Trigger(Entity, item.Next, false);
    }

    protected override void Warmup(ResTrigger meta, uint skinId)
    {
        foreach (var item in meta.States)
        {
            Warmupper.WarmupBuff(item.BuffId, skinId);
            Warmupper.WarmupFunctionSeq(item.SeqId, skinId);
            Warmupper.WarmupFunction(item.Fns, skinId);
        }
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        _seq = default;
        _curStateSource = default;
        _curStateItem = null;
        State = -1;
    }

    protected override void OnEnable()
    {
        UpdateAt(FrameUpdatePriority.Common);
        Trigger(Entity, 0, true);
    }

    protected override void OnDisable() => LeaveCurrentState(false);

    private bool IsLasting(TriggerItem item) =>
        item.BuffId != 0 && Entity.Buff.HasBuff(item.BuffId) || _seq.Value is { Running: true };

    private FunctionSeq? StartSequence(uint id, Entity? source)
    {
        var param = FsParam.Alloc();
        param.SetEntity(0, Entity);
        param.SetEntity(1, source);
        return Entity.GameContext.FuncSeqMgr.ExecFunctionSeq(id, param, Entity.SkinId);
    }
}

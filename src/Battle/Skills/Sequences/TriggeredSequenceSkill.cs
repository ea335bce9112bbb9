namespace Skirmish.Battle;

/// <summary>Runs a sequence after it was triggered often enough.</summary>
public abstract class TriggeredSequenceSkill : PassiveSkill, ITriggerableSkill
{
    private PoolObjectHandle<FunctionSeq> _seq;

    public override long CastHeight => Meta.Height;
    public override long CastRadius => base.CastRadius > 0 ? base.CastRadius : Entity.Physics2D?.Radius ?? 0;

    /// <summary>The number of pending triggers.</summary>
    protected int TriggerCnt { get; set; }
    protected abstract bool HasEnoughTriggers { get; }

    private TriggeredSequenceMeta Meta => (TriggeredSequenceMeta)Res.Meta!;

    public abstract void Trigger(int cnt);
    public override Vector2d GetDefaultDirection() => GetMoveDirection();

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupFunctionSeq(Meta.FcId, skinId);
    }

    protected override void OnInitialize() => SetMeasures(Meta);

    protected override void UpdateReady()
    {
        if (HasEnoughTriggers && TargetFilter.Check(Res.CastFilter, Entity.GameContext, Entity, Entity))
            ChangeState(SkillState.Using);
    }

    protected abstract void ConsumeTriggers();

    protected override void EnterUsing()
    {
        ConsumeTriggers();
        _seq = ExecSequence(Meta.FcId, CreateSeqParam(Meta.Height));
    }

    protected override void UpdateUsing()
    {
        if (_seq.Value is not { Running: true } || Meta.StopOnDeath && Entity.Unit is { IsAlive: false })
            ChangeState(SkillState.Cooldown);
    }

    protected override void ExitUsing()
    {
        _seq.Value?.Stop();
        _seq = default;
    }
}

public class TriggeredSequenceMeta : SkillMeasures
{
    [ResId(typeof(FunctionSeqRes))] public uint FcId;
    public bool StopOnDeath = true;
}

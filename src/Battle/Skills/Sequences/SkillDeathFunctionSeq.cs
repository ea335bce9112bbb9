namespace Skirmish.Battle;

/// <summary>Runs a sequence when its owner dies. The death takes as long as the sequence.</summary>
[ResMeta(typeof(SkillDeathFunctionSeqMeta))]
public sealed class SkillDeathFunctionSeq : FunctionSeqSkillBase, IUnitDieProcessor
{
    private readonly Action<ComGameUnit, Entity?> _onDeath;

    public SkillDeathFunctionSeq() => _onDeath = (_, _) => ChangeState(SkillState.Using);

    public override CastType CastType => CastType.None;

    private SkillDeathFunctionSeqMeta Meta => (SkillDeathFunctionSeqMeta)Res.Meta!;
    private ComGameUnit Unit => Entity.Unit!;

    public void OnUnitEnterDeath() => AttachSeq(ExecSequence(Meta.SeqId, CreateSeqParam(Meta.Height)));

    public void OnUnitUpdateDeath()
    {
        if (RunningSeq == null)
            Unit.ChangeUnitState(UnitState.Dead);
    }

    public void OnUnitExitDeath()
    {
        DetachFuncionSeq();
        if (State == SkillState.Using)
            ChangeState(SkillState.Cooldown);
    }

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupFunctionSeq(Meta.SeqId, skinId);
    }

    protected override void OnInitialize() => SetMeasures(Meta);

    // Deaths during the cooldown are ignored.
    protected override void EnterReady() => Unit.DeathCallback += _onDeath;
    protected override void ExitReady() => Unit.DeathCallback -= _onDeath;

    protected override void UpdateReady()
    {
    }

    protected override void EnterUsing() => Unit.DieProcessor = this;

    protected override void ExitUsing()
    {
        DetachFuncionSeq();
        Unit.DieProcessor = null;
    }
}

public class SkillDeathFunctionSeqMeta : SkillMeasures
{
    [ResId(typeof(FunctionSeqRes))] public uint SeqId;
}

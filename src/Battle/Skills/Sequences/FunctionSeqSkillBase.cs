namespace Skirmish.Battle;

/// <summary>
/// A skill that is controlled by a sequence. Its clips can wait for input on the button, and show their remaining time there.
/// </summary>
public abstract class FunctionSeqSkillBase : Skill
{
    /// <summary>The clip whose remaining time the button shows as energy.</summary>
    private ISkillEnergyShow? _energyShow;
    private PoolObjectHandle<FunctionSeq> _seq;

    public override bool NeedEnergy => _energyShow != null;
    public override long EnergyRatio => _energyShow?.EnergyRatio ?? 0;

    /// <summary>The clip that waits for input.</summary>
    protected ISkillInputReceiver? Receiver { get; private set; }
    protected FunctionSeq? RunningSeq => _seq.Value is { Running: true } seq ? seq : null;

    /// <summary>The running sequence continues without the skill.</summary>
    public void DetachFuncionSeq() => _seq = default;

    public void BeginWaitInput(ISkillInputReceiver receiver) => SetReceiver(receiver);
    public void EndWaitInput(ISkillInputReceiver receiver) => SetReceiver(null);
    public void BeginShowEnergy(ISkillEnergyShow show) => _energyShow = show;
    public void EndShowEnergy(ISkillEnergyShow show) => _energyShow = null;

    protected override void OnInitialize() => ResetCast();
    protected override void OnUninitialize() => ResetCast();

    protected void AttachSeq(FunctionSeq? seq) => _seq = seq;

    protected void StopSeq()
    {
        _seq.Value?.Stop();
        _seq = default;
    }

    private void ResetCast()
    {
        _seq = default;
        Receiver = null;
        _energyShow = null;
    }

    private void SetReceiver(ISkillInputReceiver? receiver)
    {
        Receiver = receiver;
        IncDisplayVersion();
    }
}

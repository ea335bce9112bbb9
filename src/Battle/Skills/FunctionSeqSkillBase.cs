namespace Skirmish.Battle;

/// <summary>A skill whose cast is a sequence of functions, which may ask for further input.</summary>
public abstract class FunctionSeqSkillBase : Skill
{
    private ISkillEnergyShow? _energyShow;

    public override bool NeedEnergy => _energyShow != null;
    public override long EnergyRatio => _energyShow?.EnergyRatio ?? 0;

    /// <summary>The step that waits for input.</summary>
    protected ISkillInputReceiver? Receiver { get; private set; }

    /// <summary>Lets the running sequence go on by itself.</summary>
    public abstract void DetachFuncionSeq();

    public void BeginWaitInput(ISkillInputReceiver receiver) => SetReceiver(receiver);
    public void EndWaitInput(ISkillInputReceiver receiver) => SetReceiver(null);
    public void BeginShowEnergy(ISkillEnergyShow show) => _energyShow = show;
    public void EndShowEnergy(ISkillEnergyShow show) => _energyShow = null;

    protected override void OnInitialize()
    {
        Receiver = null;
        _energyShow = null;
    }

    protected override void OnUninitialize()
    {
        Receiver = null;
        _energyShow = null;
    }

    private void SetReceiver(ISkillInputReceiver? receiver)
    {
        Receiver = receiver;
        IncDisplayVersion();
    }
}

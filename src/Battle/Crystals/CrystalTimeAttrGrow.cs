namespace Skirmish.Battle;

/// <summary>Changes an attribute more and more over time.</summary>
[ResMeta(typeof(CrystalTimeAttrGrowMeta))]
public sealed class CrystalTimeAttrGrow : StackCrystal<CrystalTimeAttrGrowMeta>
{
    private int _timeMs;

    protected override (AttrType Type, long PerStack) Change => (Meta.AttrType, Meta.ChangeVal);
    protected override int MaxStacks => Meta.MaxLvl;

    public override void UpdateFrame()
    {
        _timeMs += FrameMs;
        Refresh();
    }

    protected override void OnInitialize() => _timeMs = 0;
    protected override void OnAttach() => Refresh();
    protected override void OnDetach() => SetLevel(0);

    protected override void OnLevelChange()
    {
        if (Stacks != 0)
            NotifyTrigger();
    }

    private void Refresh() => SetLevel((int)FixedMath.Quotient(_timeMs, Meta.ItvlMs));
}

public class CrystalTimeAttrGrowMeta
{
    public int ItvlMs = 60_000;
    public AttrType AttrType;
    public long ChangeVal;

    /// <summary>0 for no limit.</summary>
    public int MaxLvl;
}

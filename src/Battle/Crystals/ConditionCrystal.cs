namespace Skirmish.Battle;

/// <summary>Changes attributes while a condition is true.</summary>
public abstract class ConditionCrystal<TMeta> : CrystalWithEffect<TMeta>
    where TMeta : ConditionCrystalMeta
{
    private bool _isActive;

    public override CrystalState State => _isActive ? CrystalState.Active : CrystalState.Inactive;

    protected abstract bool IsMet { get; }
    protected override bool IsEffectShown => _isActive;

    public override void UpdateFrame() => SetActive(IsMet);

    protected override string GetEffect(TMeta meta) => meta.Effect;

    protected override void OnDetach()
    {
        SetActive(false);
        base.OnDetach();
    }

    private void SetActive(bool isActive)
    {
        if (_isActive == isActive)
            return;

        _isActive = isActive;
        AttrChgItem.Change(Meta.Items, Entity!, inv: !isActive);
        RefreshEffect();
    }
}

public abstract class ConditionCrystalMeta
{
    public AttrChgItem[] Items = [new()];
    public string Effect = "";
}

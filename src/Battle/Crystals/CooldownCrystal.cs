namespace Skirmish.Battle;

/// <summary>Waits for an event, reacts to it once, and then has a cooldown before it waits again.</summary>
public abstract class CooldownCrystal<TMeta> : CrystalWithCooldown<TMeta>
    where TMeta : class
{
    private bool _isWaiting;

    protected override bool IsEffectShown => _isWaiting && !IsDead;

    public override void UpdateFrame()
    {
        if (!_isWaiting)
        {
            UpdateCd();
            SetWaiting(IsReady);
        }

        RefreshEffect();
    }

    protected abstract void StartWaiting();
    protected abstract void StopWaiting();

    protected override void OnInitialize()
    {
        base.OnInitialize();
        _isWaiting = false;
    }

    protected override void OnAttach()
    {
        SetWaiting(IsReady);
        RefreshEffect();
    }

    protected override void OnDetach()
    {
        SetWaiting(false);
        base.OnDetach();
    }

    protected void Use()
    {
        StartCd(CdMs);
        SetWaiting(false);
        RefreshEffect();
        NotifyTrigger();
    }

    private void SetWaiting(bool isWaiting)
    {
        if (_isWaiting == isWaiting)
            return;

        _isWaiting = isWaiting;
        if (isWaiting)
            StartWaiting();
        else
            StopWaiting();
    }
}

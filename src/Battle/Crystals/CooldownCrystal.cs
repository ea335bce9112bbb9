namespace Skirmish.Battle;

/// <summary>Waits for something, answers it once, and needs its time before it waits again.</summary>
public abstract class CooldownCrystal<TMeta> : ShownCrystal<TMeta>
    where TMeta : class
{
    private int _cdMs;
    private bool _isWaiting;

    public override CrystalState State => _cdMs < 1 ? CrystalState.Active : CrystalState.Cooldown;
    public override long CurRatio => FixedMath.Quotient(_cdMs * FixedMath.One, CdMs);
    public override string RatioText => ToSeconds(_cdMs);

    protected abstract int CdMs { get; }
    protected override bool IsEffectShown => _isWaiting && !IsDead;

    public override void UpdateFrame()
    {
        if (!_isWaiting)
        {
            _cdMs = Math.Max(0, _cdMs - FrameMs);
            SetWaiting(_cdMs < 1);
        }

        RefreshEffect();
    }

    protected abstract void StartWaiting();
    protected abstract void StopWaiting();

    protected override void OnInitialize()
    {
        _cdMs = 0;
        _isWaiting = false;
    }

    protected override void OnAttach()
    {
        SetWaiting(_cdMs < 1);
        RefreshEffect();
    }

    protected override void OnDetach()
    {
        SetWaiting(false);
        base.OnDetach();
    }

    protected void Use()
    {
        _cdMs = CdMs;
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

namespace Skirmish.Battle;

/// <summary>A crystal with a cooldown.</summary>
public abstract class CrystalWithCooldown<TMeta> : CrystalWithEffect<TMeta>
    where TMeta : class
{
    public override CrystalState State => IsReady ? CrystalState.Active : CrystalState.Cooldown;
    public override long CurRatio => FixedMath.Quotient(CdLeftMs * FixedMath.One, CdMs);
    public override string RatioText => ToSeconds(CdLeftMs);

    protected int CdLeftMs { get; private set; }
    protected abstract int CdMs { get; }
    protected bool IsReady => CdLeftMs == 0;

    protected override void OnInitialize() => CdLeftMs = 0;

    protected void StartCd(int ms) => CdLeftMs = Math.Max(0, ms);
    protected void UpdateCd() => CdLeftMs = Math.Max(0, CdLeftMs - FrameMs);
}

namespace Skirmish.Battle;

/// <summary>Saves its entity from a death, and needs its time for the next one.</summary>
[ResMeta(typeof(ResCrystalRevive))]
public sealed class CrystalRevive : ShownCrystal<ResCrystalRevive>, IUnitGieProcessor
{
    private int _windowMs;
    private int _cdMs;

    public override CrystalState State => _cdMs < 1 ? CrystalState.Active : CrystalState.Cooldown;
    public override long CurRatio => FixedMath.Quotient(_cdMs * FixedMath.One, Meta.CdMs);
    public override string RatioText => ToSeconds(_cdMs);

    protected override bool IsEffectShown => _cdMs < 1;

    public override void Warmup(CrystalLevelRes res, uint skinId)
    {
        base.Warmup(res, skinId);
        Warmupper.WarmupBuff(((ResCrystalRevive)res.Meta!).BuffId, skinId);
    }

    /// <summary>Whether the unit may die now.</summary>
    public bool ProcessGoDie(Entity? causer)
    {
        if (_windowMs > 0)
            return false;
        if (_cdMs > 0)
            return true;

        _cdMs = Math.Max(1, Meta.CdMs);
        _windowMs = Math.Max(1, Meta.DelayMs);
        RefreshEffect();
        Rebirth.Begin(Entity!, Meta.BuffId, Level + 1);
        return false;
    }

    // The rest begins when the unit is up again.
    public override void UpdateFrame()
    {
        if (_windowMs > 0)
        {
            _windowMs = Math.Max(0, _windowMs - FrameMs);
            if (_windowMs == 0)
                Rebirth.End(Entity!, Meta.BuffId, Meta.HpRatio);
        }
        else if (_cdMs > 0)
        {
            _cdMs = Math.Max(0, _cdMs - FrameMs);
            RefreshEffect();
        }
    }

    protected override string GetEffect(ResCrystalRevive meta) => meta.ValidEffect;
    protected override void OnInitialize() => _windowMs = _cdMs = 0;

    protected override void OnAttach()
    {
        RefreshEffect();
        Entity!.Unit!.GoDieProcessor = this;
    }

    protected override void OnDetach()
    {
        base.OnDetach();
        if (_windowMs > 0)
            Rebirth.End(Entity!, Meta.BuffId, Meta.HpRatio);

        _windowMs = 0;
        Entity!.Unit!.GoDieProcessor = null;
    }
}

public class ResCrystalRevive
{
    public int CdMs = 60_000;
    public int DelayMs = 2000;
    public string ValidEffect = "";
    [ResId(typeof(BuffRes))] public uint BuffId;
    public long HpRatio = 100_000;
}

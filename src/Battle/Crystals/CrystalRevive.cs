namespace Skirmish.Battle;

/// <summary>Revives the entity instead of letting it die, and then has a cooldown.</summary>
[ResMeta(typeof(ResCrystalRevive))]
public sealed class CrystalRevive : CrystalWithCooldown<ResCrystalRevive>, IUnitGieProcessor
{
    private int _reviveLeftMs;

    protected override int CdMs => Meta.CdMs;
    protected override bool IsEffectShown => IsReady;

    /// <summary>Returns true if the unit dies, false if the crystal prevents its death.</summary>
    public bool ProcessGoDie(Entity? causer)
    {
        if (_reviveLeftMs > 0)
            return false;
        if (!IsReady)
            return true;

        StartCd(Math.Max(1, Meta.CdMs));
        _reviveLeftMs = Math.Max(1, Meta.DelayMs);
        RefreshEffect();
        Rebirth.Begin(Entity!, Meta.BuffId, Level + 1);
        return false;
    }

    // The cooldown does not elapse until the unit has been revived.
    public override void UpdateFrame()
    {
        if (_reviveLeftMs > 0)
        {
            _reviveLeftMs = Math.Max(0, _reviveLeftMs - FrameMs);
            if (_reviveLeftMs == 0)
                Rebirth.End(Entity!, Meta.BuffId, Meta.HpRatio);
        }
        else if (!IsReady)
        {
            UpdateCd();
            RefreshEffect();
        }
    }

    protected override void Warmup(ResCrystalRevive meta, uint skinId)
    {
        base.Warmup(meta, skinId);
        Warmupper.WarmupBuff(meta.BuffId, skinId);
    }

    protected override string GetEffect(ResCrystalRevive meta) => meta.ValidEffect;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        _reviveLeftMs = 0;
    }

    protected override void OnAttach()
    {
        RefreshEffect();
        Entity!.Unit!.GoDieProcessors.Add(this);
    }

    protected override void OnDetach()
    {
        base.OnDetach();
        if (_reviveLeftMs > 0)
            Rebirth.End(Entity!, Meta.BuffId, Meta.HpRatio);

        _reviveLeftMs = 0;
        Entity!.Unit!.GoDieProcessors.Remove(this);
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

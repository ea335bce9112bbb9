namespace Skirmish.Battle;

/// <content>The stored charges, and the time, damage or healing that fills the next one.</content>
public partial class Skill
{
    private readonly Action<long, long, Entity?> _onCdRatioChange;
    private readonly ComGameUnit.DamageCallbackFunction _onDamage;
    private readonly ComGameUnit.CureCallbackFunction _onCure;

    // Multiplies the cooldown. Null for skills that are neither normal nor ultimate.
    private BaseAttr? _cdAttr;
    private long _frameCdRatio;

    public int MaxStoreCount => AttrModifies[(int)SkillAttrType.MaxStoreCount].IntValue;
    public int CurStoreCount { get; private set; }

    /// <summary>The progress of the next charge, from 0 to 1.</summary>
    public long StoreRatio { get; private set; }

    public int CdLeftTimeMs => CurStoreCount > 0 ? 0 : TimeToFill(FixedMath.One - StoreRatio);
    public virtual int TotalCdTimeMs => TimeToFill(FixedMath.One);

    protected virtual int CdMs => Res.CdMs;

    /// <summary>The factor by which the unit's attribute changes the cooldown.</summary>
    protected long CdTimeRatio => _cdAttr?.Value ?? FixedMath.One;
    private long CdRatio => AttrModifies[(int)SkillAttrType.CdRatio].Value;

    public void IncStoreCount(int cnt)
    {
        CurStoreCount = Math.Min(CurStoreCount + cnt, MaxStoreCount);
        if (CurStoreCount == MaxStoreCount)
            StoreRatio = 0;
    }

    public virtual void SetStoreState(int cnt, long ratio)
    {
        CurStoreCount = cnt;
        StoreRatio = ratio;
    }

    /// <summary>Sets the charges from a single number: the integer part is the count, the fraction the progress of the next one.</summary>
    public virtual void InitStoreRatio(long ratio)
    {
        CurStoreCount = Math.Clamp((int)(ratio / FixedMath.One), 0, Math.Max(0, MaxStoreCount));
        StoreRatio = CurStoreCount < MaxStoreCount ? ratio - CurStoreCount * FixedMath.One : 0;
    }

    /// <summary>Adds progress to the next charge. Fills one charge at most.</summary>
    public virtual void IncStoreRatio(long ratio, SkillStoreType storeType)
    {
        if (CurStoreCount >= MaxStoreCount)
            return;

        if (storeType == SkillStoreType.Time)
            ratio = CdRatio > 0 ? FixedMath.FixDiv(ratio, CdRatio) : 0;

        if (Res.St == SkillType.Ultimate)
        {
            ratio = FixedMath.FixMul(ratio, Entity.GameContext.ModeCfgBase.SkillChargeRatio);
            UnitSkills.StoreModifiers?.Invoke(storeType, ref ratio);
        }

        StoreRatio += ratio;
        if (StoreRatio < FixedMath.One)
            return;

        CurStoreCount++;
        StoreRatio -= FixedMath.One;
    }

    public virtual void ReduceCd(int timeMs) =>
        IncStoreRatio(_frameCdRatio * timeMs / FrameSynchr.MsPerFrame, SkillStoreType.Time);

    /// <summary>Reduces the cooldown by a time or, if that is 0, by a fraction of the total cooldown.</summary>
    public void ReduceCd(int timeMs, long ratio)
    {
        var total = TotalCdTimeMs;
        if (total > 0 && (timeMs > 0 || ratio > 0))
            ReduceCd(timeMs > 0 ? timeMs : (int)FixedMath.FixMul(total, ratio));
    }

    public virtual void BeginCoolDown() => ChangeState(SkillState.Cooldown);

    protected virtual void RefreshCdRatio()
    {
        var frameMs = FrameSynchr.MsPerFrame;
        _frameCdRatio = _cdAttr == null
            ? frameMs * FixedMath.One / Math.Max(CdMs, frameMs)
            : FixedMath.FixInv(Math.Max(_cdAttr.Value * CdMs / frameMs, FixedMath.One));
    }

    protected virtual void OnDamage(Entity? source, ComGameUnit target, ref AttackInfo atkInfo) =>
        IncStoreRatio(CalculateGain(Res.DamageCumulationRatio, atkInfo.Damage, target), SkillStoreType.Damange);

    protected virtual void OnCure(Entity? source, ComGameUnit target, uint groupId, long deltaVal, long overVal)
    {
        if (target != Entity.Unit)
            IncStoreRatio(CalculateGain(Res.RecoverCumulationRatio, deltaVal, target), SkillStoreType.Recover);
    }

    private static long CalculateGain(long ratio, long amount, ComGameUnit target)
    {
        var gain = FixedMath.FixMul(ratio, amount);
        return target is ComPlayerUnit ? gain : FixedMath.FixMul(gain, GameConfig.Instance.NonPlayerChargeRatio);
    }

    private int TimeToFill(long ratio)
    {
        var perFrame = CdRatio > 0 ? FixedMath.FixDiv(_frameCdRatio, CdRatio) : 0;
        return (int)FixedMath.Quotient(ratio * FrameSynchr.MsPerFrame, perFrame);
    }

    private void InitCharging()
    {
        _cdAttr = Res.St switch
        {
            SkillType.Normal => Entity.Attr.GetAttr(AttrType.SkillCdTimeRatio, true),
            SkillType.Ultimate => Entity.Attr.GetAttr(AttrType.ChargeRatio, true),
            _ => null,
        };
        _cdAttr?.ValueUpdateDelg += _onCdRatioChange;

        RefreshCdRatio();
        if (Entity.Unit is not { } unit)
            return;

        if (Res.DamageCumulationRatio > 0)
            unit.DamageCallback.Add(_onDamage);

        if (Res.RecoverCumulationRatio > 0)
            unit.CureCallback += _onCure;
    }

    private void EndCharging()
    {
        if (Entity.Unit is { } unit)
        {
            unit.DamageCallback.Remove(_onDamage);
            unit.CureCallback -= _onCure;
        }

        _cdAttr?.ValueUpdateDelg -= _onCdRatioChange;

        _cdAttr = null;
    }
}

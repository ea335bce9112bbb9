namespace Skirmish.Battle;

/// <summary>A shield that grows each time the buff is refreshed. It starts empty.</summary>
[ResMeta(typeof(BaIncHpShieldMeta))]
public sealed class BaIncHpShield : ShieldBuffAction<BaIncHpShieldMeta>
{
    public override void OnRefresh()
    {
        Shield.Val = GetFactor() is { } factor ? Grow(Shield.Val, factor) : 0;
        if (!Shield.Active)
            Owner.Unit?.AddHpShield(Shield);
    }

    protected override void OnStart()
    {
        Shield.Active = false;
        Shield.Val = 0;
    }

    private long Grow(long val, long factor)
    {
        val += FixedMath.FixMul(Meta.DotVal, factor);
        return Meta.MaxVal > 0 ? Math.Min(val, FixedMath.FixMul(Meta.MaxVal, factor)) : val;
    }
}

public class BaIncHpShieldMeta : ShieldBuffActionMeta
{
    /// <summary>0 for no limit.</summary>
    public long MaxVal;

    /// <summary>Added at each refresh.</summary>
    public long DotVal;
}

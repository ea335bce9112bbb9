namespace Skirmish.Battle;

/// <summary>A shield that is refilled when the buff is refreshed. When it is used up, the main source is removed from the buff.</summary>
[ResMeta(typeof(BaHpShieldMeta))]
public sealed class BaHpShield : ShieldBuffAction<BaHpShieldMeta>
{
    public BaHpShield() => Shield.UseOutCallback = OnUseOut;

    public override void OnRefresh() => Shield.Val = FixedMath.FixMul(Meta.Val, GetFactor() ?? 0);

    protected override void OnStart()
    {
        Shield.Active = false;
        OnRefresh();
        Owner.Unit?.AddHpShield(Shield);
    }

    private void OnUseOut()
    {
        var (owner, source, buffId) = (Owner, Source, Buff.ResId);
        FunctionManager.ExecFunction(Meta.Fn, owner.GameContext, source, owner);
        owner.Buff.RemoveBuff(buffId, source);
    }
}

public class BaHpShieldMeta : ShieldBuffActionMeta
{
    public long Val;

    /// <summary>Functions that run when the shield is used up.</summary>
    public FunctionRes[] Fn = [];
}

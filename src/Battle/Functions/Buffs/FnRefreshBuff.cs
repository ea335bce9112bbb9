namespace Skirmish.Battle;

/// <summary>Lets the source's share of a buff begin anew.</summary>
[ResMeta(typeof(FnRefreshBuffMeta))]
public sealed class FnRefreshBuff : BuffFunction<FnRefreshBuffMeta>
{
    protected override bool Exec(FnRefreshBuffMeta meta, Entity source, Entity carrier)
    {
        carrier.Buff.RefreshBuffTime(meta.BuffResId, source);
        return true;
    }
}

public class FnRefreshBuffMeta : BuffFunctionMeta;

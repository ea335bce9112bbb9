namespace Skirmish.Battle;

/// <summary>Restarts the life time of a buff from one source.</summary>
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

namespace Skirmish.Battle;

/// <summary>Extends the life time of a buff from one source.</summary>
[ResMeta(typeof(FnBuffExtensionMeta))]
public sealed class FnBuffExtension : BuffFunction<FnBuffExtensionMeta>
{
    protected override bool Exec(FnBuffExtensionMeta meta, Entity source, Entity carrier)
    {
        carrier.Buff.ExtensionBuffTime(meta.BuffResId, source, meta.ExtensionTimeMs, meta.MaxTimeMs);
        return true;
    }
}

public class FnBuffExtensionMeta : BuffFunctionMeta
{
    public int ExtensionTimeMs;

    /// <summary>Limit for the whole life time. 0 for no limit.</summary>
    public int MaxTimeMs;
}

namespace Skirmish.Battle;

/// <summary>Lengthens the source's share of a buff.</summary>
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

    /// <summary>The most that the whole life time may become; 0 for no limit.</summary>
    public int MaxTimeMs;
}

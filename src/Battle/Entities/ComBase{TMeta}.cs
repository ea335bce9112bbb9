namespace Skirmish.Battle;

/// <summary>A component with its own settings. The class also needs <c>[ResMeta]</c>, which the record editor reads.</summary>
public abstract class ComBase<TMeta> : ComBase
    where TMeta : class, new()
{
    /// <summary>The settings in the entity record. All entities with this record share them.</summary>
    public TMeta Meta { get; private set; } = null!;

    public sealed override void Warmup(object? resMeta, uint skinId)
    {
        if (resMeta is TMeta meta)
            Warmup(meta, skinId);
    }

    protected virtual void Warmup(TMeta meta, uint skinId)
    {
    }

    private protected sealed override void SetMeta(object? resMeta) => Meta = resMeta as TMeta ?? new();
}

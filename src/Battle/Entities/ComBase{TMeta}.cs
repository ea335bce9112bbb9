namespace Skirmish.Battle;

/// <summary>A component with settings of its own, which <c>[ResMeta]</c> names once more for those who write records.</summary>
public abstract class ComBase<TMeta> : ComBase
    where TMeta : class, new()
{
    /// <summary>As the entity's record has them. All entities of a kind share them.</summary>
    public TMeta Meta { get; private set; } = null!;

    public sealed override void Warmup(object? resMeta, uint skinId)
    {
        if (resMeta is TMeta meta)
            Warmup(meta, skinId);
    }

    protected virtual void Warmup(TMeta meta, uint skinId)
    {
    }

    private protected sealed override void TakeMeta(object? resMeta) => Meta = resMeta as TMeta ?? new();
}

namespace Skirmish.Battle;

/// <summary>Sorts entities by a measured value, ascending or descending. Empty slots count as the highest value.</summary>
public abstract class EntityValueSortClip<T, TMeta> : EntitySortClip<T, TMeta>
    where T : EntityValueSortClip<T, TMeta>, new()
    where TMeta : EntityValueSortClipMeta
{
    protected sealed override FsParamIndex First => Meta.Tgt;

    protected sealed override long GetKey(Entity? entity)
    {
        var value = entity == null ? long.MaxValue : Measure(entity);
        return Meta.Asc ? value : -value;
    }

    protected abstract long Measure(Entity entity);
}

public class EntityValueSortClipMeta : EntitySortClipMeta
{
    public FsParamIndex Tgt = FsParamIndex.Param1;
    public bool Asc = true;
}

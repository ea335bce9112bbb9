namespace Skirmish.Battle;

/// <summary>Orders entities by something measured on them, upward or downward. Empty slots count as endlessly much.</summary>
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

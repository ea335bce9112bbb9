namespace Skirmish.Battle;

/// <summary>Sorts the entities in consecutive slots by a key, ascending. The sort is stable.</summary>
public abstract class EntitySortClip<T, TMeta> : FunctionClipTick<T, TMeta>
    where T : EntitySortClip<T, TMeta>, new()
    where TMeta : EntitySortClipMeta
{
    // Shared by all instances of a type, because they never sort at the same time.
    private static Entity?[] _entities = [];
    private static long[] _keys = [];

    protected abstract FsParamIndex First { get; }

    public sealed override void OnTick()
    {
        var count = Math.Max(0, Meta.Cnt.GetInt(Param));
        if (count > _keys.Length)
            (_entities, _keys) = (new Entity?[2 * count], new long[2 * count]);

        for (var i = 0; i < count; i++)
        {
            _entities[i] = First.GetEntity(Param, i);
            _keys[i] = GetKey(_entities[i]);
        }

        InsertionSorter.InsertionSort(_keys, _entities, 0, count);
        OnSorted(_keys.AsSpan(0, count));
        if (Meta.StoreIndex == FsParamIndex.Invalid)
            return;

        for (var i = 0; i < count; i++)
            Param.SetEntity((int)Meta.StoreIndex + i, _entities[i]);
    }

    /// <param name="entity">Null for an empty slot.</param>
    protected abstract long GetKey(Entity? entity);

    protected virtual void OnSorted(ReadOnlySpan<long> keys)
    {
    }
}

public class EntitySortClipMeta : FunctionClipTickMeta
{
    public FsIntParam Cnt = new() { Int = 1 };
    public FsParamIndex StoreIndex = FsParamIndex.Param1;
}

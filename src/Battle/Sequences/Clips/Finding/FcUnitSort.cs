namespace Skirmish.Battle;

/// <summary>Sorts entities by a list of preferred unit types, and counts each type. Other types come last.</summary>
[ResMeta(typeof(FcUnitSortMeta))]
public sealed class FcUnitSort : EntitySortClip<FcUnitSort, FcUnitSortMeta>, IComparer<Entity>
{
    protected override FsParamIndex First => Meta.Source;

    public int Compare(Entity? x, Entity? y) => GetPriority(x) - GetPriority(y);

    protected override long GetKey(Entity? entity) => GetPriority(entity);

    protected override void OnSorted(ReadOnlySpan<long> keys)
    {
        if (Meta.CntStoreIndex == FsParamIndex.Invalid)
            return;

        for (var priority = 0; priority <= Meta.SortTyps.Length; priority++)
            Param.SetLong((int)Meta.CntStoreIndex + priority, keys.Count(priority));
    }

    private int GetPriority(Entity? entity)
    {
        for (var i = 0; i < Meta.SortTyps.Length; i++)
        {
            if (GameCommon.Check(Meta.SortTyps[i], entity))
                return i;
        }

        return Meta.SortTyps.Length;
    }
}

public class FcUnitSortMeta : EntitySortClipMeta
{
    public FsParamIndex Source = FsParamIndex.Param1;
    public UnitTypeFlag[] SortTyps = [];

    /// <summary>The slot of the first count. There is one for each type, and then one for all others.</summary>
    public FsParamIndex CntStoreIndex = FsParamIndex.Invalid;
}

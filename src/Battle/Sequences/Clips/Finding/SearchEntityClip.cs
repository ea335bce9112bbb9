namespace Skirmish.Battle;

/// <summary>Finds the entities in an area and stores them. If there are too many, some are selected at random.</summary>
public abstract class SearchEntityClip<T, TMeta> : FunctionClipTick<T, TMeta>
    where T : SearchEntityClip<T, TMeta>, new()
    where TMeta : SearchEntityClipMeta
{
    private readonly Predicate<Entity> _checkEntity;

    protected SearchEntityClip() => _checkEntity = CheckEntity;

    public sealed override void OnTick()
    {
        if (Meta.StoreIndex == FsParamIndex.Invalid)
            return;

        var found = Search(Meta.Pos.GetPos(Param), Meta.Radius.GetLength(Param), _checkEntity);
        if (found.Count > Meta.Cnt)
            SelectRandom(found, Meta.Cnt);

        var count = Math.Min(found.Count, Meta.Cnt);
        for (var i = 0; i < Meta.Cnt; i++)
            Param.SetEntity((int)Meta.StoreIndex + i, i < count ? found[i] : null);

        Param.SetLong((int)Meta.CntStoreIndex, count);
        found.RecycleToObjectPool();
    }

    protected abstract List<Entity> Search(Vector2d center, long radius, Predicate<Entity> filter);

    // This shuffle is not uniform, because each index is swapped with any index of the list. Do not correct it: all clients must get the
    // same result.
    private void SelectRandom(List<Entity> found, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var j = Context.Random.NextInt(found.Count);
            (found[i], found[j]) = (found[j], found[i]);
        }
    }

    private bool CheckEntity(Entity entity) =>
        entity != Meta.Ignore.GetEntity(Param)
        && TargetFilter.Check(Meta.Filter, Context, Meta.Src.GetEntity(Param), entity)
        && !(Meta.CheckCollsion && entity.Abnormity.Check(EntityAbnormityType.IgnoreCollision))
        && !(Meta.CheckSelection && entity.Abnormity.Check(EntityAbnormityType.ForbidSelection));
}

public class SearchEntityClipMeta : FunctionClipTickMeta
{
    public FsPosParam Pos = new() { Type = PosParamType.SelectedEntityPos };
    public FsLengthParam Radius = new();
    public PhysicsLayer Mask;

    /// <summary>Excludes entities that ignore collisions.</summary>
    public bool CheckCollsion = true;

    /// <summary>Excludes entities that cannot be selected as a target.</summary>
    public bool CheckSelection;

    /// <summary>The source entity for the filter.</summary>
    public FsParamIndex Src;
    public FsParamIndex Ignore = FsParamIndex.Invalid;
    public TargetFilterRes[] Filter = [];
    public int Cnt = 1;
    public FsParamIndex StoreIndex = FsParamIndex.Param1;
    public FsParamIndex CntStoreIndex = FsParamIndex.Invalid;
}

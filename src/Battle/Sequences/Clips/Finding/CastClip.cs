/*
 * Each tick runs one query and publishes its result. The derived class's Cast tests colliders with
 * CanHit and passes the accepted ones to AddHit, which gathers their entities in _hits. OnTick
 * then writes the entities to consecutive slots, writes their number, and only after that calls
 * Exec for each one, so the functions can already read the complete result.
 */
namespace Skirmish.Battle;

/// <summary>Finds the entities that are hit by a shape, stores them and runs functions on them.</summary>
public abstract class CastClip<T, TMeta> : FunctionClipTick<T, TMeta>
    where T : CastClip<T, TMeta>, new()
    where TMeta : CastClipMeta
{
    private readonly PoolObjectHandleList<Entity> _hits = [];

    protected CastClip()
    {
        // Both delegates are built once per clip, so that ticks reuse them instead of allocating
        // new ones.
        CanHit = collider => collider.UserData is Entity entity && Matches(entity);
        // The casts rely on CanHit having accepted the collider first, because UserData can hold
        // something other than an entity.
        AddHit = collider =>
        {
            // An entity with several colliders can arrive more than once. Without this check it
            // would be stored, counted and executed on repeatedly.
            if (!_hits.Contains((Entity)collider.UserData!))
                _hits.Add((Entity)collider.UserData!);
        };
    }

    protected Predicate<SimCollider> CanHit { get; }
    protected Action<SimCollider> AddHit { get; }
    protected Entity? Executor => Meta.ExecEnt.GetEntity(Param);

    public override void OnTick()
    {
        _hits.Clear();
        Cast();
        // Three hits with Param1 fill that slot and the next two. Slots behind them keep their old
        // contents, so readers need the count.
        if (Meta.StoreIndex != FsParamIndex.Invalid)
        {
            for (var i = 0; i < _hits.Count; i++)
                Param.SetEntity((int)Meta.StoreIndex + i, _hits[i]);
        }

        Param.SetLong((int)Meta.CntStoreIndex, _hits.Count);
        for (var i = 0; i < _hits.Count; i++)
            Exec(_hits[i]);

        _hits.Clear();
    }

    /// <summary>Calls <see cref="AddHit"/> for all colliders in the shape that pass <see cref="CanHit"/>.</summary>
    protected abstract void Cast();

    protected virtual bool Matches(Entity entity) =>
        !entity.Abnormity.Check(EntityAbnormityType.IgnoreCollision)
        && TargetFilter.Check(Meta.Filters, Context, Executor, entity);

    protected virtual void Exec(Entity? target) => FunctionManager.ExecFunction(Meta.Fn, Context, Executor, target);

    protected sealed override void Warmup(TMeta meta, uint skinId) => Warmupper.WarmupFunction(meta.Fn, skinId);
}

public class CastClipMeta : FunctionClipTickMeta
{
    public FsParamIndex ExecEnt;
    public FsPosParam Pos = new();
    public FsDirParam Dir = new();
    public PhysicsLayer Mask;

    /// <summary>Checked with the executor as the source.</summary>
    public TargetFilterRes[] Filters = [];
    public FunctionRes[] Fn = [];
    public FsParamIndex StoreIndex = FsParamIndex.Param1;
    public FsParamIndex CntStoreIndex = FsParamIndex.Invalid;
}

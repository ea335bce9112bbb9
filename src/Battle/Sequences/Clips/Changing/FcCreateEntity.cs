/*
 * Creates Cnt entities on start from one shared description in which only the position differs.
 * Each is kept in a handle list and, if StoreIndex is valid, also written to the blackboard for
 * other clips. On stop the list, not the blackboard, decides what is removed, so overwritten slots
 * do not matter.
 */
namespace Skirmish.Battle;

/// <summary>Creates entities, and optionally removes them at the end of the clip.</summary>
[ResMeta(typeof(FcCreateEntityMeta))]
public sealed class FcCreateEntity : FunctionClip<FcCreateEntity, FcCreateEntityMeta>
{
    private readonly PoolObjectHandleList<Entity> _entities = [];

    public override void OnStart()
    {
        _entities.Clear();
        var owner = Meta.OwnerIndex.GetEntity(Param);
        // A missing owner is allowed: the entities then have no owner or player and belong to camp
        // 0.
        var info = new EntityCreateInfo
        {
            OwnerPlayer = owner?.OwnerPlayer,
            Owner = owner,
            ResId = Meta.EntResId.GetId(Param),
            CampId = owner?.CampId ?? 0,
            SkinId = Meta.UseSkin ? Sequnece.SkinId : 0,
            Angle = Meta.Dir.GetAngle(Param),
            Scale = Meta.Scale.GetLength(Param),
        };
        var count = Meta.Cnt.GetInt(Param);
        for (var i = 0; i < count; i++)
        {
            info.Pos = Meta.Pos.GetPos(Param, i);
            var entity = Context.EntityMgr.CreateEntity(info);
            // Uses consecutive slots: with StoreIndex at slot 3 and a count of 2, slots 3 and 4
            // are overwritten. The slots after StoreIndex must therefore be free for the largest
            // possible count.
            if (Meta.StoreIndex != FsParamIndex.Invalid)
                Param.SetEntity((int)Meta.StoreIndex + i, entity);

            _entities.Add(entity);
        }
    }

    public override void OnStop()
    {
        if (Meta.DestroyOnEnd)
        {
            foreach (var entity in _entities)
                Remove(entity);
        }

        // Also needed when DestroyOnEnd is off, so that the clip does not hold on to entities that
        // live longer than it does.
        _entities.Clear();
    }

    protected override void Warmup(FcCreateEntityMeta meta, uint skinId) => Warmupper.WarmupEntity(meta.EntResId.Id, skinId);

    /// <summary>
    /// A living unit dies through GoDie, with the entity in slot 0 passed along. A unit that is
    /// already dead is destroyed like other entities, and null, for an entity that is already gone,
    /// is skipped.
    /// </summary>
    private void Remove(Entity? entity)
    {
        if (entity?.Unit is { IsAlive: true } unit)
            unit.GoDie(DeathReason.Logic, Param.GetEntity(0));
        else
            entity?.DestroySelf();
    }
}

public class FcCreateEntityMeta
{
    public FsParamIndex OwnerIndex;

    /// <summary>Read again for each entity, from consecutive slots.</summary>
    public FsPosParam Pos = new();
    public FsLengthParam Scale = new() { Len = 1_000_000 };
    public FsDirParam Dir = new();
    public bool UseSkin = true;
    public FsIdParam EntResId = new();
    public FsIntParam Cnt = new() { Int = 1 };
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;

    /// <summary>At the end, units are killed and other entities are destroyed.</summary>
    public bool DestroyOnEnd = true;
}

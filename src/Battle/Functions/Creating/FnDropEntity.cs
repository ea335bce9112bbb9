/*
 * Resolves origin, owner and camp once, then rolls a weighted record id for each drop and throws
 * the created entity from the origin towards a random landing point. The rolls come from the
 * random generator of the context, so their number and order matter to whatever draws from it
 * later. Warmup goes through the whole list, because the rolled ids are not known beforehand.
 */
namespace Skirmish.Battle;

/// <summary>Creates random entities that fly out of an entity and land near it.</summary>
[ResMeta(typeof(FnDropEntityMeta))]
public sealed class FnDropEntity : Function<FnDropEntityMeta>
{
    private const long LandingMargin = 100_000;

    protected override bool Exec(FnDropEntityMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.PosType, executor, target) is not { } origin)
            return false;

        var owner = GameCommon.GetEntity(meta.OwnerType, executor, target);
        // All drops share this object and only ResId changes between them. Without an owner or
        // camp entity, the drop gets no owner or camp 0.
        var info = new EntityCreateInfo
        {
            OwnerPlayer = owner?.OwnerPlayer,
            Owner = owner,
            CampId = GameCommon.GetEntity(meta.CampType, executor, target)?.CampId ?? 0,
            Pos = origin.Transform2D.Pos,
        };
        for (var i = 0; i < meta.DropCnt; i++)
        {
            info.ResId = EntityIdWeight.GetRandId(meta.RandList, context.Random);
            // A roll of 0 means no drop, and then no random position is drawn either.
            if (info.ResId != 0)
                Drop(meta, context, executor, info);
        }

        return false;
    }

    protected override void Warmup(FnDropEntityMeta meta, uint skinId)
    {
        foreach (var item in meta.RandList)
            Warmupper.WarmupEntity(item.Id, skinId);
    }

    private static void Drop(FnDropEntityMeta meta, GameContext context, Entity? executor, EntityCreateInfo info)
    {
        // Choose the position first, so that the same random numbers are used even if the entity cannot be created.
        var landingPos = context.Map.FindNearestPos(
            info.Pos + context.Random.NextPosInRadius(meta.Radius), context.Map.HasGround, LandingMargin);
        // The throw takes an offset, not a position: from x = 5 to a landing point at x = 7 it is
        // 2.
        if (context.EntityMgr.CreateEntity(info) is { } drop)
            context.Throw(drop, meta.Height, landingPos - info.Pos, executor);
    }
}

public class FnDropEntityMeta
{
    public EntitySelection CampType;
    public EntitySelection OwnerType;
    public EntitySelection PosType = EntitySelection.Executer;

    /// <summary>Height of the flight.</summary>
    public long Height = 1_000_000;
    public long Radius;
    public EntityIdWeight[] RandList = [];
    public int DropCnt = 1;
}

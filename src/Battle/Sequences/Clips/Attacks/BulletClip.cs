namespace Skirmish.Battle;

/// <summary>Fires bullets of one kind for an entity.</summary>
public abstract class BulletClip<T, TMeta> : FunctionClipTick<T, TMeta>
    where T : BulletClip<T, TMeta>, new()
    where TMeta : BulletClipMeta
{
    protected EntityCreateInfo Describe(Entity owner, long height) => new()
    {
        OwnerPlayer = owner.OwnerPlayer,
        Owner = owner,
        ResId = Meta.EntResId.GetId(Param),
        CampId = owner.CampId,
        SkinId = owner.SkinId,
        Pos = Meta.Pos.GetPos(Param),
        HeightPos = height,
    };

    /// <summary>Each bullet has its own slot, whether or not those before it could be created.</summary>
    protected void Fire(EntityCreateInfo info, in BulletDynamicData data, int i)
    {
        if (Context.EntityMgr.CreateEntity(info) is not { Bullet: { } bullet } entity)
            return;

        bullet.InitBullet(data);
        if (Meta.StoreIndex != FsParamIndex.Invalid)
            Param.SetEntity((int)Meta.StoreIndex + i, entity);
    }

    protected sealed override void Warmup(TMeta meta, uint skinId) => Warmupper.WarmupEntity(meta.EntResId.Id, skinId);
}

public class BulletClipMeta : FunctionClipTickMeta
{
    /// <summary>Where the bullets begin.</summary>
    public FsPosParam Pos = new();
    public FsIdParam EntResId = new();
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
}

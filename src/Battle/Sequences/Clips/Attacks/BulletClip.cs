namespace Skirmish.Battle;

/// <summary>Fires bullets on behalf of an entity.</summary>
public abstract class BulletClip<T, TMeta> : FunctionClipTick<T, TMeta>
    where T : BulletClip<T, TMeta>, new()
    where TMeta : BulletClipMeta
{
    protected EntityCreateInfo CreateInfo(Entity owner, long height) => new()
    {
        OwnerPlayer = owner.OwnerPlayer,
        Owner = owner,
        ResId = Meta.EntResId.GetId(Param),
        CampId = owner.CampId,
        SkinId = owner.SkinId,
        Pos = Meta.Pos.GetPos(Param),
        HeightPos = height,
    };

    /// <summary>The slot depends only on the bullet's index, even if earlier bullets could not be created.</summary>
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
    /// <summary>The start position of the bullets.</summary>
    public FsPosParam Pos = new();
    public FsIdParam EntResId = new();
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
}

namespace Skirmish.Battle;

/// <summary>Gives a player a temporary entity to control.</summary>
[ResMeta(typeof(FcCreatePlayerTmpEntityMeta))]
public sealed class FcCreatePlayerTmpEntity : FunctionClip<FcCreatePlayerTmpEntity, FcCreatePlayerTmpEntityMeta>
{
    private PoolObjectHandle<Entity> _entity;

    public override void OnStart()
    {
        _entity = default;
        if (Meta.PlayerEnt.GetEntity(Param)?.OwnerPlayer is { } player)
        {
            _entity = player.CreateTmpEntity(
                Meta.EntResId.GetId(Param), Meta.Pos.GetVec(Param), FindSkin(player), Meta.ApplyProp);
        }

        Param.SetEntity((int)Meta.StoreIndex, _entity);
    }

    public override void OnStop()
    {
        if (Meta.DestroyOnEnd && _entity.Value is { } entity)
            Remove(entity);

        _entity = default;
    }

    protected override void Warmup(FcCreatePlayerTmpEntityMeta meta, uint skinId) =>
        Warmupper.WarmupEntity(meta.EntResId.Id, skinId);

    private uint FindSkin(BattlePlayer player)
    {
        var source = Meta.SkinParamIdx.GetEntity(Param);
        return Meta.Skin switch
        {
            SkinSource.SelectEntitySkin => source?.SkinId ?? 0,
            SkinSource.SelectPlayerGhostSkin when source?.OwnerPlayer != null => player.GhostSkinId,
            SkinSource.SelectPlayerGraveSkin when source?.OwnerPlayer != null => player.GraveSkinId,
            _ => 0,
        };
    }

    private static void Remove(Entity entity)
    {
        if (entity.OwnerPlayer is { } player && player.TmpCtrlEntity == entity)
            player.DestroyTmpEntity();
        else
            entity.DestroySelf();
    }
}

public class FcCreatePlayerTmpEntityMeta
{
    /// <summary>Any entity of the player.</summary>
    public FsParamIndex PlayerEnt;
    public FsIdParam EntResId = new();
    public FsVecParam Pos = new() { Type = VecParamType.SelectedEntityPos };
    public SkinSource Skin;
    public FsParamIndex SkinParamIdx;

    /// <summary>The entity gets the buffs and bonuses of the player's role entity.</summary>
    public bool ApplyProp;
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
    public bool DestroyOnEnd = true;
}

/// <summary>
/// The skin of the new entity. The last two are skins of the player who gets it, and only apply if the selected entity belongs to a player.
/// </summary>
public enum SkinSource
{
    None,
    SelectEntitySkin,
    SelectPlayerGhostSkin,
    SelectPlayerGraveSkin,
}

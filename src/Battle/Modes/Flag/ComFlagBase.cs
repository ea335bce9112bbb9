namespace Skirmish.Battle;

/// <summary>Where a camp's flag stands. The camp scores here with the enemy's flag, while its own is at home.</summary>
[ResMeta(typeof(ResMetaFlagBase))]
[RequireCom(typeof(ComTransform2D), typeof(ComPhysics2D))]
public class ComFlagBase : ComBase<ResMetaFlagBase>, IFrameUpdator
{
    private const float ScoreEffectTime = 2;

    private PoolObjectHandle<Entity> _flag;

    public Entity? Flag => _flag.Value;

    /// <summary>Exactly on its place, and nobody carries it.</summary>
    public bool IsFlagInBase => Flag is { DirectOwner: null } flag && flag.Transform2D.Pos == Entity.Transform2D.Pos;

    private FlagModeContext? Mode => Entity.GameContext as FlagModeContext;

    /// <summary>Whoever carries the flag lets it go, and it comes home. It flies no further.</summary>
    public void ResetFlag()
    {
        if (Flag is not { } flag)
            return;

        flag.GetComponent<ComCarryItem>()?.ResetState();
        flag.Transform2D.SetPosition(Entity.Transform2D.Pos, TransformType.Warp, null);
    }

    public void OnScore() =>
        BattleHost.View.Effect(new EffectCall(Meta.ScoreEffect, Entity.SkinId, ScoreEffectTime) { On = Entity });

    public void UpdateFrame()
    {
        if (Flag is not { DirectOwner: null } flag || Mode is not { } mode)
            return;

        if (IsFlagInBase)
        {
            if (FindDelivered() is { } delivered)
                mode.OnDeliverFlag(delivered);
        }
        else if (FindFriend(flag) is { OwnerPlayer: { } player } friend)
        {
            ResetFlag();
            mode.OnReturnFlag(player, friend);
        }
    }

    protected override void Warmup(ResMetaFlagBase meta, uint skinId)
    {
        Warmupper.WarmupArtRes(meta.ScoreEffect, skinId, 1);
        Warmupper.WarmupEntity(meta.FlagId, skinId);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        var flag = Entity.GameContext.EntityMgr.CreateEntity(
            new() { ResId = Meta.FlagId, Pos = Entity.Transform2D.Pos, CampId = Entity.CampId });
        _flag = flag;
        flag?.GetComponent<ComCarryItem>()?.StateChangeCallback += OnFlagStateChange;
        ResetFlag();
        Mode?.AddFlagBase(this);
    }

    protected override void OnUninitialize()
    {
        Flag?.DestroySelf();
        _flag = null;
        Mode?.RemoveFlagBase(this);
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.GamePlay);

    // While the own flag stands here, what a friend carries can only be the enemy's.
    private Entity? FindDelivered()
    {
        foreach (var toucher in Entity.Physics2D!.MainCollider.GetContactObjects<Entity>())
        {
            if (IsFriend(toucher) && toucher.GetComponent<ComCarryPackage>()?.CurItem is { } item && item.Entity.ResID == Meta.FlagId)
                return item.Entity;
        }
        return null;
    }

    private Entity? FindFriend(Entity flag)
    {
        foreach (var toucher in flag.Physics2D!.MainCollider.GetContactObjects<Entity>())
        {
            if (IsFriend(toucher))
                return toucher;
        }
        return null;
    }

    private bool IsFriend(Entity toucher) => toucher.CampId == Entity.CampId && toucher.Unit is ComPlayerUnit;

    private void OnFlagStateChange(ComCarryItem flag, CarryItemState old, CarryItemState state)
    {
        if (state == CarryItemState.Carrying && flag.Entity.DirectOwner?.OwnerPlayer is { } player)
            Mode?.OnRobFlag(player, Entity);
    }
}

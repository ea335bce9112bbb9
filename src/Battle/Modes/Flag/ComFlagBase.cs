namespace Skirmish.Battle;

/// <summary>The base of a camp's flag. The camp scores by bringing the enemy's flag here while its own flag is in the base.</summary>
[ResMeta(typeof(ResMetaFlagBase))]
[RequireCom(typeof(ComTransform2D), typeof(ComPhysics2D))]
public class ComFlagBase : ComBase<ResMetaFlagBase>, IFrameUpdator
{
    private const float ScoreEffectTime = 2;

    private PoolObjectHandle<Entity> _flag;

    public Entity? Flag => _flag.Value;

    /// <summary>True if nobody carries the flag and it is exactly at the position of the base.</summary>
    public bool IsFlagInBase => Flag is { DirectOwner: null } flag && flag.Transform2D.Pos == Entity.Transform2D.Pos;

    private FlagModeContext? Mode => Entity.GameContext as FlagModeContext;

    /// <summary>Takes the flag from its carrier, stops its flight, and moves it back to the base.</summary>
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
            if (FindDeliveredFlag() is { } deliveredFlag)
                mode.OnDeliverFlag(deliveredFlag);
        }
        else if (FindTeamMate(flag) is { OwnerPlayer: { } player } teamMate)
        {
            ResetFlag();
            mode.OnReturnFlag(player, teamMate);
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

    // If the camp's own flag is in the base, a flag that a team mate carries must be the enemy's.
    private Entity? FindDeliveredFlag()
    {
        foreach (var entity in Entity.Physics2D!.MainCollider.GetContactObjects<Entity>())
        {
            if (IsTeamMate(entity) && entity.GetComponent<ComCarryPackage>()?.CurItem is { } item && item.Entity.ResID == Meta.FlagId)
                return item.Entity;
        }
        return null;
    }

    private Entity? FindTeamMate(Entity flag)
    {
        foreach (var entity in flag.Physics2D!.MainCollider.GetContactObjects<Entity>())
        {
            if (IsTeamMate(entity))
                return entity;
        }
        return null;
    }

    private bool IsTeamMate(Entity entity) => entity.CampId == Entity.CampId && entity.Unit is ComPlayerUnit;

    private void OnFlagStateChange(ComCarryItem flag, CarryItemState old, CarryItemState state)
    {
        if (state == CarryItemState.Carrying && flag.Entity.DirectOwner?.OwnerPlayer is { } player)
            Mode?.OnRobFlag(player, Entity);
    }
}

namespace Skirmish.Battle;

/// <summary>
/// A unit: an entity with hit points, a life cycle and an AI. Its callbacks are cleared in <see cref="OnInitialize"/>, so components that
/// subscribe to them must come later in the entity's record.
/// </summary>
[ResMeta(typeof(ResMetaGameUnit))]
[DynMeta(typeof(DynUnitMeta))]
[RequireCom(typeof(ComPhysics2D))]
public partial class ComGameUnit : ComBase<ResMetaGameUnit>, IFrameUpdator
{
    /// <summary>The position where the unit was created or last revived.</summary>
    public Vector2d BornPos;

    public ComGameUnit()
    {
        _priorityEnemyFilter = PriorityEnemyFilter;
        _enemyFilter = EnenyFilter;
    }

    /// <summary>The current hit points. The maximum is an attribute of its own.</summary>
    public BaseAttr HpAttr { get; private set; } = null!;
    public ResMetaGameUnit UnitMeta => Meta;
    public UnitTypeFlag UnitFlag => UnitMeta.UnitFlag != 0 ? UnitMeta.UnitFlag : InternalUnitFlag;
    public ComMovement? Move => Entity.Movable as ComMovement;

    /// <summary>The default flags of this type, for records without flags.</summary>
    protected virtual UnitTypeFlag InternalUnitFlag => 0;

    /// <summary>Checks whether the AI may control the unit at the moment.</summary>
    protected virtual bool CanAiControl => !IsPlayerCtrled;

    private bool IsPlayerCtrled => Entity.OwnerPlayer is { IsCtrling: true } player && player.CtrlEntity == Entity;

    public void UpdateFrame()
    {
        _triggeredHits = 0;
        AiRunning = AiEnable && CanAiControl;
        if (AiRunning)
            AiUpdate();
        else if (IsPlayerCtrled)
            UpdatePlayerCtrl(Entity.OwnerPlayer!);

        UpdateUnitState();
    }

    /// <summary>Stops all actions. Called when a unit loses its controller, because it would repeat the last input forever.</summary>
    public void ReleaseInput()
    {
        Move?.StopMove();
        Entity.WeaponCtrl?.IsPressed = false;
        Entity.Skill?.ReleaseInput();
    }

    protected override void Warmup(ResMetaGameUnit meta, uint skinId)
    {
        Warmupper.WarmupArtRes(meta.BornRes, skinId, 5);
        Warmupper.WarmupArtRes(meta.DeathRes, skinId, 5);
        Warmupper.WarmupAudio(meta.DeathAudio, skinId);
        Warmupper.WarmupFunction(meta.DieFn, skinId);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        Entity.Unit = this;
        BornPos = createInfo.Pos;
        ResetView();
        ResetStates(createInfo);
        ResetDamage();
        ResetAi();
        InitAttr();

        Entity.GameContext.AddGameUnit(this);
        OnUnitInitialize(createInfo);

        var firstState = createInfo.GetMeta<GameUnitCreateData>()?.DefaultState ?? UnitState.Born;
        HasView = firstState != UnitState.DieEnd;
        ChangeUnitState(firstState);
    }

    protected override void OnUninitialize()
    {
        AiRunning = false;
        ChangeUnitState(UnitState.Invalid);
        RemoveAllShields();
        HasView = false;
        OnUnitUninitialize();
        Entity.GameContext.RemoveGameUnit(this);
        UninitAttr();
        Entity.Unit = null;
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Unit);
    protected override void OnDisable() => AiRunning = false;

    protected virtual void InitAttr()
    {
        Entity.Attr.InitAttrAttr(AttrType.MaxHp, UnitMeta.MaxHp);
        Entity.Attr.InitAttrAttr(AttrType.HpRecoverSpeed, UnitMeta.HpRecoverRatio);
        Entity.Attr.InitAttrAttr(AttrType.ViewDistance, UnitMeta.ViewDistance);
        HpAttr = Entity.Attr.InitAttrAttr(AttrType.Hp, 0);
    }

    protected virtual void UninitAttr() => HpAttr = null!;

    protected virtual void OnUnitInitialize(EntityCreateInfo createInfo)
    {
    }

    protected virtual void OnUnitUninitialize()
    {
    }

    private void UpdatePlayerCtrl(BattlePlayer player)
    {
        if (Move is { } move)
        {
            if (player.MoveDirection.NotZero())
                move.MoveDirection(player.MoveDirection);
            else if (move.MoveMode == MoveMode.Direction)
                move.StopMove();
        }

        if (Entity.WeaponCtrl is { } weapons)
        {
            weapons.WeaponDir = player.WeaponDir;
            weapons.IsPressed = player.IsUsingWeapon;
        }
    }
}

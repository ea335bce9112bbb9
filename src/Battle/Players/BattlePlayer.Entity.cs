namespace Skirmish.Battle;

/// <content>The player's entities, and their revival.</content>
public partial class BattlePlayer
{
    public Action<BattlePlayer, Entity?>? CreateTmpEntityCallback;
    public Action<BattlePlayer, Entity?>? CtrlEntityChangeCallback;

    public Entity? RoleEntity { get; private set; }

    /// <summary>Temporarily replaces the role entity, for example as a ghost.</summary>
    public Entity? TmpCtrlEntity { get; private set; }

    /// <summary>The entity that the player controls: <see cref="RoleEntity"/> or <see cref="TmpCtrlEntity"/>.</summary>
    public Entity? CtrlEntity { get; private set; }

    /// <summary>
    /// Creates the temporary entity, or moves it if it already has this record. <paramref name="applyProperty"/> gives it the buffs and
    /// bonuses of a role entity.
    /// </summary>
    public Entity? CreateTmpEntity(uint resId, Vector2d pos, uint skinId, bool applyProperty)
    {
        if (TmpCtrlEntity is { } existing)
        {
            if (existing.ResID == resId)
            {
                existing.Transform2D.Pos = pos;
                return existing;
            }

            DestroyTmpEntity();
        }

        var info = CreateEntityInfo(resId, skinId, pos);
        if (applyProperty)
            AddExtras(info);

        TmpCtrlEntity = Context.EntityMgr.CreateEntity(info);
        if (TmpCtrlEntity is { } entity)
        {
            entity.DestroyCallback += OnEntityDestroy;
            InitAutoAttack(entity);
            if (applyProperty)
                ApplyProperties(entity);
        }

        RefreshCtrlEntity();
        CreateTmpEntityCallback.Raise(this, TmpCtrlEntity);
        return TmpCtrlEntity;
    }

    public void DestroyTmpEntity() => Context.EntityMgr.DestroyEntity(TmpCtrlEntity);

    public void RefreshCtrlEntity()
    {
        var target = TmpCtrlEntity ?? RoleEntity;
        if (target == CtrlEntity)
            return;

        CtrlEntity = target;
        if (target != RoleEntity)
            RoleEntity?.Unit?.ReleaseInput();

        CtrlEntityChangeCallback.Raise(this, target);
    }

    /// <summary>Revives the player at the position of the temporary entity (a ghost may have moved), or else at the spawn point.</summary>
    public void Revive() => Revive(TmpCtrlEntity?.Transform2D.Pos ?? Context.GeneratePlayerRevivePos(this), FixedMath.One);

    /// <summary>Revives the player with a fraction of the hit points. A player without a role gets a random one.</summary>
    public void Revive(Vector2d pos, long hpRatio)
    {
        if (RoleEntity == null)
            RandomChangeValidRole();

        if (RoleEntity is not { } role)
            return;

        role.Transform2D.Pos = pos;
        role.Unit?.Revive(hpRatio);
    }

    // The entities can also be destroyed by damage, by a time limit or by functions of their records.
    private void OnEntityDestroy(Entity entity)
    {
        if (entity == TmpCtrlEntity)
        {
            TmpCtrlEntity = null;
        }
        else if (entity == RoleEntity)
        {
            UsePage(null, null);
            RoleEntity = null;
        }

        RefreshCtrlEntity();
    }

    private EntityCreateInfo CreateEntityInfo(uint resId, uint skinId, Vector2d pos)
    {
        var info = new EntityCreateInfo { OwnerPlayer = this, ResId = resId, SkinId = skinId, CampId = CampId, Pos = pos };
        info.AddCom(typeof(ComMoveInterpolation));
        info.AddMeta(new DynWeaponCtrlData { IsUsing = IsUsingWeapon, WeaponDir = WeaponDir });
        return info;
    }

    private void AddExtras(EntityCreateInfo info)
    {
        info.AddComs(Context.PlayerEntityExtraComs);
        info.AddMetas(Context.PlayerEntityDynMetas);
    }

    private void InitAutoAttack(Entity entity)
    {
        if (WeaponAtkType == WeaponAtkType.Auto && entity.Unit is not { AiRunning: true })
            entity.WeaponCtrl?.SetAutoAttack(true, null, 0);
    }
}

/*
 * Replaces the player's entity when the role changes. ChangeRole sets RoleId and calls
 * CheckEntity, which saves the old entity's state in _oldRoleInfo, destroys that entity, creates
 * the new one and then reports the change. CreateRoleEntity and its helpers read the saved state
 * to decide on position, health, skills and whether the player stays dead. The state must
 * therefore be collected while the old entity still exists.
 */
namespace Skirmish.Battle;

/// <content>The entity of the current role, and the state that it takes over from the previous one.</content>
public partial class BattlePlayer
{
    /// <summary>
    /// The entity is null if it could not be created.
    /// </summary>
    public Action<BattlePlayer, Entity?>? CreateRoleEntityCallback;
    public Action<BattlePlayer, Entity>? DestroyRoleEntityCallback;

    /// <summary>Called with the player, the record id of the old entity and the id of the new role.</summary>
    public Action<BattlePlayer, uint, uint>? RoleEntityChangeCallback;

    /// <summary>
    /// One instance, overwritten by each CollectRoleInfo. CreateRoleEntity uses whatever the last
    /// call left in it.
    /// </summary>
    private readonly RoleChangeInfo _oldRoleInfo = new();

    /// <summary>Replaces the role entity if it does not match the current role.</summary>
    public void CheckEntity()
    {
        var oldResId = RoleEntity?.ResID ?? 0;
        if (oldResId == RoleId)
            return;

        CollectRoleInfo();
        DestroyRoleEntity();
        if (RoleId != 0)
            CreateRoleEntity();

        RoleEntityChangeCallback.Raise(this, oldResId, RoleId);
        Context.PlayerMgr.PlayerRoleChangeCallback.Raise(this, oldResId, RoleId);
        RefreshCtrlEntity();
    }

    public void DestroyRoleEntity()
    {
        if (RoleEntity is not { } role)
            return;

        DestroyRoleEntityCallback.Raise(this, role);
        role.GetComponent<ComPropPackage>()?.DropAllProps();
        Context.EntityMgr.DestroyEntity(role);
    }

    public void CreateRoleEntity()
    {
        // A player who changes the role while dead still has to wait for the revival.
        var staysDead = _oldRoleInfo.HasRole && Context.IsWaittingRevive(this);
        if (!staysDead)
            Context.RemoveRevivePlayer(this);

        // A role change keeps the position. Only a player who had no entity gets a revival
        // position.
        var pos = _oldRoleInfo.HasRole ? _oldRoleInfo.Pos : Context.GeneratePlayerRevivePos(this);
        var info = CreateEntityInfo(Context.Options.GetDestRoleEntityId(RoleId), GetValidRole(RoleId)?.SkinId ?? 0, pos);
        info.AddMeta(new GameUnitCreateData
        {
            DefaultState = staysDead ? UnitState.DieEnd : UnitState.Born,
            DieEndProcessor = this,
        });
        // Extras and inherited skills must be in the info before CreateEntity receives it.
        AddExtras(info);
        if (InheritSkills() is { } skills)
            info.AddMeta(skills);

        var role = Context.EntityMgr.CreateEntity(info);
        if (role != null)
            SetUpRole(role);

        RoleEntity = role;
        Context.ProcessPlayerRoleCreate(this, role);
        CreateRoleEntityCallback.Raise(this, role);
    }

    /// <summary>
    /// Runs before RoleEntity is assigned, so the helpers get the new entity as an argument.
    /// </summary>
    private void SetUpRole(Entity role)
    {
        role.DestroyCallback += OnEntityDestroy;
        InitAutoAttack(role);
        // A ratio of 0, as with no previous entity, leaves the health as created. Otherwise, half
        // of One and a maximum of 3000 give 1500.
        if (_oldRoleInfo.HpRatio > 0 && HasModeOption(GameModeOption.ChangeRoleKeepState) && role.Unit?.HpAttr is { } hp)
            hp.SetBaseValue(FixedMath.FixMul(_oldRoleInfo.HpRatio, hp.MaxValue), null);

        ApplyProperties(role);
        if (role.Unit is { } unit)
        {
            // Subscribed after ApplyProperties, so these handlers miss any damage or cure that the
            // bonuses cause.
            unit.DamageCallback.Add(OnDamage);
            unit.CureCallback += OnCure;
            unit.SufferCallback += OnSuffer;
        }

        UsePage(GetCrystalPageByRoleId(RoleId), role);
        role.Skill?.SkillCastCallback += RecordUseSkill;

        // Only for a player who had no entity before, not for a change from one role to another.
        if (!_oldRoleInfo.HasRole && Context.PlayerReviveBuffId != 0)
            AddBuff(role, Context.PlayerReviveBuffId);
    }

    private void CollectRoleInfo()
    {
        var info = _oldRoleInfo;
        info.HasRole = RoleEntity != null;
        info.Pos = RoleEntity?.Transform2D.Pos ?? Vector2d.Zero;
        info.HpRatio = RoleEntity?.Unit?.HpAttr.ValueRatio ?? 0;
        // Reset before the early return, so that an entity without skills does not pass on the
        // charge of an earlier one.
        info.SkillEnergyRatio = 0;
        info.SkillList.Clear();
        if (RoleEntity?.Skill is not { Slots: { Count: > 0 } slots })
            return;

        foreach (var slot in slots)
        {
            if (slot.DefaultSkill is { } skill)
                info.SkillList.Add(new() { SlotIdx = slot.SlotIdx, SkillId = skill.Res.ResId, StoreRatio = ChargeOf(skill) });
        }

        // The last slot counts as the ultimate skill. If it is empty, the energy stays 0.
        if (slots[^1].DefaultSkill is { } ultimate)
            info.SkillEnergyRatio = ChargeOf(ultimate);
    }

    /// <summary>The collected skills if the mode has them, and the charge of the ultimate skill.</summary>
    private SkillDynMeta? InheritSkills()
    {
        var collects = HasModeOption(GameModeOption.CollectSkill);
        if (!collects && _oldRoleInfo.SkillEnergyRatio <= 0)
            return null;

        var skills = new SkillDynMeta();
        if (collects)
        {
            skills.ForbidActiveSkill = true;
            // Copied into new items, because the next CollectRoleInfo clears the saved list.
            skills.Skills = [.. _oldRoleInfo.SkillList.Select(
                skill => new SkillDynItem { SlotIdx = skill.SlotIdx, SkillId = skill.SkillId, StoreRatio = skill.StoreRatio })];
        }

        if (_oldRoleInfo.SkillEnergyRatio > 0)
        {
            // Without ChangeRoleKeepState only a part is kept: a charge of One with a switch ratio
            // of One / 2 leaves One / 2.
            skills.UltimateSkillEnergyRatio = HasModeOption(GameModeOption.ChangeRoleKeepState)
                ? _oldRoleInfo.SkillEnergyRatio
                : FixedMath.FixMul(_oldRoleInfo.SkillEnergyRatio, Context.ModeCfgBase.SkillSwitchEnergyRatio);
        }

        return skills;
    }

    /// <summary>
    /// Each stored use counts as One: 2 uses and a StoreRatio of One / 2 give 2.5 times One.
    /// </summary>
    private static long ChargeOf(Skill skill) => skill.StoreRatio + FixedMath.One * skill.CurStoreCount;

    private bool HasModeOption(GameModeOption option) => (Context.ModeOption & option) != 0;
}

/*
 * Gives a new role entity the buffs and attribute bonuses of its player and of the battle.
 * SetUpRole passes the entity to ApplyProperties, which adds the player's own sources first and
 * those of the context second. The list of extra buffs outlives the entities: it is replayed on a
 * new one, while AddExtraBuff and RemoveBuff also change the current one.
 */
namespace Skirmish.Battle;

/// <content>The buffs and bonuses of the entities that the player controls.</content>
public partial class BattlePlayer
{
    // The tables use hundredths of a percent.
    private const long TableRatio = FixedMath.One / 10000;

    private readonly List<uint> _extraBuffs = [];

    /// <summary>The bonus points from the player's clan, one entry for each configured attribute.</summary>
    private readonly uint[] _corpsAttrs;

    /// <summary>Adds a buff to the current role entity and to all later ones.</summary>
    public void AddExtraBuff(uint buffId)
    {
        _extraBuffs.Add(buffId);
        if (RoleEntity != null)
            AddBuff(RoleEntity, buffId);
    }

    public void RemoveBuff(uint buffId)
    {
        // Removes one entry only, so an id that was added twice is still applied once to the next
        // entity.
        _extraBuffs.Remove(buffId);
        RoleEntity?.Buff.RemoveBuff(buffId, RoleEntity);
    }

    private static void AddBuff(Entity ent, uint buffId) => ent.Buff.AddBuff(buffId, ent.SkinId, ent, 1, 0);

    private static void AddRatio(Entity ent, AttrType attr, long ratio) =>
        ent.Attr.ChangeAttr(attr, AttrParam.AddRatio1, ratio, ent, false);

    private void ApplyProperties(Entity ent)
    {
        ApplyPlayerPropertiesToEntity(ent);
        ApplyContextPropertiesToEntity(ent);
    }

    private void ApplyPlayerPropertiesToEntity(Entity ent)
    {
        foreach (var buffId in _extraBuffs)
            AddBuff(ent, buffId);

        foreach (var bonus in Tables.Skins.GetData(ent.SkinId)?.AttrInc ?? [])
            ApplySkinBonus(ent, (SkinAttrIncType)bonus.Type, bonus.Value * TableRatio);

        // ForbidCrystal also switches off the player level bonus. Missing array entries count as
        // 0, which ApplyLevelBonus skips.
        if (!HasModeOption(GameModeOption.ForbidCrystal) && Tables.GetPlayerLevel(Lvl) is { } level)
            ApplyLevelBonus(ent, level.LvlAttrs.ElementAtOrDefault(0), level.LvlAttrs.ElementAtOrDefault(1));

        // The entity's id is mapped back to the role id that ValidRoles uses. A role that is not
        // listed there is looked up as level 0.
        var role = GetValidRole(Context.Options.GetOrgRoleId(ent.ResID));
        if (Tables.GetRoleLvData(role?.Lvl ?? 0) is { } roleLevel)
            ApplyLevelBonus(ent, roleLevel.AttackCoefficient, roleLevel.DefCoefficient);

        // These ratios are not scaled by TableRatio: 3 points at a ratio of One / 100 give 3%.
        // Surplus entries on either side are ignored.
        var corpsAttrs = GameConfig.Instance.CorpsAttrs;
        for (var i = 0; i < Math.Min(corpsAttrs.Length, _corpsAttrs.Length); i++)
            AddRatio(ent, corpsAttrs[i].Attr, _corpsAttrs[i] * corpsAttrs[i].Ratio);
    }

    private void ApplyContextPropertiesToEntity(Entity ent)
    {
        foreach (var skillId in Context.PlayerExtSkills)
            ent.Skill?.AddExtSkill(skillId, true);

        foreach (var buffId in Context.Options.ExtraBuffList)
            AddBuff(ent, buffId);

        if (IsComputer && Context.CreateInfo.IsCustomMode)
            ApplyAiLevel(ent);
    }

    private static void ApplySkinBonus(Entity ent, SkinAttrIncType type, long ratio)
    {
        switch (type)
        {
            case SkinAttrIncType.HP: AddRatio(ent, AttrType.MaxHp, ratio); break;
            case SkinAttrIncType.Attack: AddRatio(ent, AttrType.AttackPointRatio, ratio); break;
            case SkinAttrIncType.MoveSpeed: AddRatio(ent, AttrType.MoveSpeed, ratio); break;
            case SkinAttrIncType.Range: AddRatio(ent, AttrType.AttackDistanceRatio, ratio); break;
            case SkinAttrIncType.AttackSpeed: AddRatio(ent, AttrType.AttackSpeedRatio, ratio); break;
            case SkinAttrIncType.HPRec: ent.Attr.ChangeAttr(AttrType.HpRecoverRatio, AttrParam.Add1, ratio, ent, false); break;
            case SkinAttrIncType.Mitigation: AddRatio(ent, AttrType.DamageSufferRatio, -ratio); break;
        }
    }

    /// <summary>
    /// Both values come from tables: an attack of 500 adds 5% to the attack ratio, and a defence of
    /// 500 adds -5% to the ratio of damage suffered.
    /// </summary>
    private static void ApplyLevelBonus(Entity ent, uint attack, uint defence)
    {
        if (attack != 0)
            AddRatio(ent, AttrType.AttackPointRatio, attack * TableRatio);
        if (defence != 0)
            AddRatio(ent, AttrType.DamageSufferRatio, -(defence * TableRatio));
    }

    /// <summary>
    /// Reads the base level, so ExtraAiLvl has no influence here. A config value of One / 50 at
    /// level 5 adds 10%.
    /// </summary>
    private void ApplyAiLevel(Entity ent)
    {
        var config = GameConfig.Instance;
        if (config.AiLvlToAtkAttr > 0)
            AddRatio(ent, AttrType.AttackPointRatio, config.AiLvlToAtkAttr * BasAiLvl);
        if (config.AiLvlToDefAttr > 0)
            AddRatio(ent, AttrType.DamageSufferRatio, -config.AiLvlToDefAttr * BasAiLvl);
        if (config.AiLvlToHpAttr > 0)
            AddRatio(ent, AttrType.MaxHp, config.AiLvlToHpAttr * BasAiLvl);
    }
}

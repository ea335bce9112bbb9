/*
 * Lets behaviour trees query and steer the fighting of one entity. AgentCall binds the marked
 * methods by name and parameter types, so renaming one breaks the records that use it. Entities
 * pass between steps as ids, because variables hold numbers: IdOf makes the ids and Find resolves
 * them. Skills pass as slot indexes, which ChooseSkill picks and SkillAt resolves. Missing objects
 * usually give 0, -1, false or no action.
 */
namespace Skirmish.Battle;

/// <content>Targets, skills, weapons and items.</content>
public partial class EntityAgent
{
    private Weapon? Weapon => Entity?.WeaponCtrl?.CurrentWeapon;

    /// <summary>The time since the entity was last attacked.</summary>
    [AgentOperation] public int GetLastBeAttackTimeMs() => Unit is { } unit ? Context!.FrameSynchr.MsSince(unit.LastBeAttackFrame) : 0;

    [AgentOperation] public uint GetLastAttacker() => IdOf(Unit?.LastAttacker.Value);
    [AgentOperation] public uint GetLockTarget() => IdOf(Unit?.LockTarget.Value);
    [AgentOperation] public uint GetCurrentAttackTarget() => IdOf(Unit?.CurrentAttackTarget.Value);
    /// <summary>
    /// An id that resolves to no unit assigns null, so the previous target is not kept.
    /// </summary>
    [AgentOperation] public void SetCurrentAttackTarget(uint entId) => Unit?.CurrentAttackTarget = Find(entId)?.Unit;
    [AgentOperation] public long GetEnemyDetectionDistance() => GetAttr(AttrType.ViewDistance);
    /// <summary>
    /// Checks only that the target is a living unit; camp, range and weapon are left to other
    /// operations.
    /// </summary>
    [AgentOperation] public bool CheckCanAttack(uint entId) => Find(entId)?.Unit is { IsAlive: true };
    [AgentOperation] public bool CanSeeTarget(uint targetId) => Find(targetId)?.Transform2D.IsGridVisable(GetCampID()) == true;
    [AgentOperation] public int GetAttackPriorty(uint targetId) => Entity == null ? 0 : Context!.GetAttackPriority(Entity, Find(targetId));

    /// <summary>Slot of the skill that is being cast. Like the other methods that return a slot, returns -1 if there is none.</summary>
    [AgentOperation]
    public int GetCurrentSkillIndex() =>
        Entity?.Skill is { ActiveSkill: { } active } skills ? skills.Slots.FindIndex(slot => slot.Skill == active) : -1;

    /// <summary>
    /// A TargetType of 0 puts no limit on the unit type, so such a skill passes as soon as its
    /// camps include Self.
    /// </summary>
    [AgentOperation]
    public int GetRandomValidSelfSkillIndex() => ChooseSkill(skill =>
        (skill.CampType & CampTypeMask.Self) != 0 && (skill.TargetType == 0 || GameCommon.Check(skill.TargetType, Entity)));

    /// <summary>
    /// Only skills of CastType.Unit need a selectable target; the others can be chosen without that
    /// check.
    /// </summary>
    [AgentOperation]
    public int GetRandomValidSkillIndex(uint entId) => Find(entId) is not { } target ? -1 : ChooseSkill(skill =>
        GameCommon.Check(skill.CampType, Entity, target) && GameCommon.Check(skill.TargetType, target)
        && (skill.CastType != CastType.Unit || Unit?.CheckSelection(target) == true));

    /// <summary>
    /// An empty slot yields None, so the result is false for every filter.
    /// </summary>
    [AgentOperation] public bool CheckTargetCamp(int idx, CampTypeMask filter) => (GetSkillTargetCamp(idx) & filter) != 0;
    [AgentOperation] public CampTypeMask GetSkillTargetCamp(int idx) => SkillAt(idx)?.CampType ?? CampTypeMask.None;
    [AgentOperation] public CastType GetSkillCastType(int idx) => SkillAt(idx)?.CastType ?? CastType.None;

    /// <summary>
    /// Goes from CastDistance at level 0 to AiCastDistance at the top level. Multiplying by One
    /// before dividing keeps the fraction, which integer division would otherwise cut to 0 below
    /// the top level.
    /// </summary>
    [AgentOperation]
    public long GetSkillCastDistance(int idx) => SkillAt(idx) is { } skill
        ? FixedMath.FixLerp(skill.CastDistance, skill.AiCastDistance, AgentLevel * FixedMath.One / MaxAgentLevel)
        : 0;

    /// <summary>
    /// The last argument falls as the level rises: One at level 0, and 0 at the top level.
    /// </summary>
    [AgentOperation]
    public void UserSkill(int slotIdx, uint entId) =>
        SkillAt(slotIdx)?.AiCastSkill(Find(entId), (MaxAgentLevel - AgentLevel) * FixedMath.One / MaxAgentLevel);

    [AgentOperation] public bool CanWeaponAttackTarget(uint entId) => Find(entId) is { } target && Weapon?.CanAttack(target) == true;

    /// <summary>
    /// Stricter than CanWeaponAttackTarget: the target must also be selectable and attackable from
    /// the current position.
    /// </summary>
    [AgentOperation]
    public bool CanWeaponAttackTargetAtCurPos(uint entId) =>
        Find(entId) is { } target && Unit?.CheckSelection(target) == true && Weapon?.CanAttakTargetAtCurrentPos(target) == true;

    [AgentOperation] public long GetWeaponAttackDistance() => Weapon?.CastDistance ?? 0;
    [AgentOperation] public long GetEntityWeaponAttackDistance(uint entId) => Find(entId)?.WeaponCtrl?.CurrentWeapon?.CastDistance ?? 0;

    /// <summary>Attacks the target, or any enemy in range if there is no such target.</summary>
    [AgentOperation]
    public void StartAutoAttack(uint entId) => Entity?.WeaponCtrl?.SetAutoAttack(
        true, Find(entId)?.Unit, GameConfig.Instance.AIPlayerConfig.AutoAttackRefreshTime.GetVal(AgentLevel));

    [AgentOperation] public void StopAutoAttack() => Entity?.WeaponCtrl?.SetAutoAttack(false, null, 0);

    /// <summary>Returns false if the weapon cannot attack the entity.</summary>
    [AgentOperation]
    public bool AttackTarget(uint ent)
    {
        // This must come first, because StartAutoAttack would attack any enemy in range if the id
        // found nothing.
        if (!CanWeaponAttackTarget(ent))
            return false;

        StartAutoAttack(ent);
        return true;
    }

    [AgentOperation]
    public void ExecuteItem()
    {
        if (Entity?.Physics2D != null)
            ComExecItem.FindNearestItem(Entity)?.Execute(Entity);
    }

    [AgentOperation]
    public bool PickSkillItem(uint entId) =>
        Entity != null && Find(entId)?.GetComponent<ComSkillItem>() is { } item && SkillNeeds.Pick(Entity, item);

    /// <summary>
    /// A null unit or one that fails the validity check becomes 0, the id that stands for no
    /// entity.
    /// </summary>
    private static uint IdOf(ComGameUnit? unit) => unit.IsValidCom() ? unit.Entity.ID : 0;

    private Skill? SkillAt(int idx) => Entity?.Skill?.GetSkillBySlot(idx);

    /// <summary>Tries the last slot first, because it has the strongest skill. Agents of level 0 cast no skills.</summary>
    private int ChooseSkill(Predicate<Skill> filter)
    {
        // Leaving at level 0 also protects the division by AgentLevel below.
        if (AgentLevel == 0 || Entity?.Skill is not { } skills || CheckAbnormity(EntityAbnormityType.ForbidSkill))
            return -1;

        // A higher level narrows the range of the roll and so raises the chance to cast. With an
        // AiCastProb of One, level 5 gives a range of 2 * One and about an even chance, while
        // level 10 gives a range of One and certainty.
        var range = 10 * FixedMath.One / AgentLevel;
        for (var i = skills.Slots.Count - 1; i >= 0; i--)
        {
            // The roll comes last, so only ready and suitable skills use up a random number;
            // moving it would change later results of the shared generator. A skill that loses its
            // roll passes the turn to the next lower slot, so -1 is possible even when some skills
            // are suitable.
            if (skills.Slots[i].Skill is { State: SkillState.Ready } skill && filter(skill)
                && Context!.Random.NextRandom() % range < skill.Res.AiCastProb)
                return i;
        }
        return -1;
    }
}

namespace Skirmish.Battle;

/// <summary>Rules that all battles share.</summary>
public static class GameCommon
{
    public const int DamageDisplayFactor = 10;

    private const UnitTypeFlag Mobile = UnitTypeFlag.Monster | UnitTypeFlag.Device;

    /// <summary>The kinds of units for each <see cref="UnitSelectionPriorty"/>, in order of preference.</summary>
    private static readonly UnitTypeFlag[][] UnitSelectionPriorities2 =
    [
        [UnitTypeFlag.AllUnit],
        [Mobile | UnitTypeFlag.Role, UnitTypeFlag.Building],
        [UnitTypeFlag.Role, Mobile, UnitTypeFlag.Building],
        [UnitTypeFlag.Building, Mobile, UnitTypeFlag.Role],
        [UnitTypeFlag.Building, UnitTypeFlag.Monster, UnitTypeFlag.Device, UnitTypeFlag.Role],
        [UnitTypeFlag.Monster, UnitTypeFlag.Device, UnitTypeFlag.Building, UnitTypeFlag.Role],
    ];

    /// <summary>The opposing camp, for modes with two camps.</summary>
    public static uint OtherCamp(uint campId) => 3 - campId;

    /// <summary>The camp with the higher value. 0 if both are equal.</summary>
    public static uint GetLeader(long camp1, long camp2) => camp1 == camp2 ? 0u : camp1 > camp2 ? 1u : 2u;

    public static bool IsTeamMode(GameMode mode) => mode != GameMode.Survival;
    public static bool NeedTeamResult(GameMode mode) => mode is not (GameMode.Survival or GameMode.Defense);
    public static int GetMsPerFrame(GameMode mode) => mode == GameMode.Survival ? 50 : 40;

    /// <summary>The priority of a kind of unit. Higher values are preferred, 0 means no match.</summary>
    public static int GetSelectionPrioriy(UnitTypeFlag f, UnitSelectionPriorty p)
    {
        var kinds = UnitSelectionPriorities2[(int)p];
        for (var i = 0; i < kinds.Length; i++)
        {
            if (Check(kinds[i], f))
                return kinds.Length - i;
        }

        return 0;
    }

    /// <summary>The relation of the target to the source.</summary>
    public static CampTypeMask GetCampTypeMask(Entity? srcEnt, Entity? targetEnt)
    {
        if (srcEnt == null || targetEnt == null)
            return CampTypeMask.None;

        if (srcEnt.CampId != targetEnt.CampId)
            return CampTypeMask.EnemyCamp;

        return srcEnt.GetOwnerEntity() == targetEnt.GetOwnerEntity() ? CampTypeMask.Self : CampTypeMask.FriendCamp;
    }

    public static CampCheckType ToCampCheckType(CampTypeMask mask) => (CampCheckType)(((int)mask & 1) | ((int)mask / 2));

    /// <summary>True if the filter includes the target's camp. Entities of the same player count as <c>Self</c>.</summary>
    public static bool Check(CampTypeMask filter, Entity? srcEnt, Entity? targetEnt)
    {
        if (filter == CampTypeMask.AllCamp)
            return true;

        if (srcEnt == null || targetEnt == null)
            return false;

        if (srcEnt.CampId != targetEnt.CampId)
            return (filter & CampTypeMask.EnemyCamp) != 0;

        var isSelf = srcEnt.OwnerPlayer == targetEnt.OwnerPlayer
            && (srcEnt.OwnerPlayer != null || srcEnt.GetOwnerEntity() == targetEnt.GetOwnerEntity());
        return (filter & (isSelf ? CampTypeMask.Self : CampTypeMask.FriendCamp)) != 0;
    }

    public static bool Check(UnitTypeFlag filter, Entity? ent) => ent?.Unit is { } unit && Check(filter, unit.UnitFlag);
    public static bool Check(UnitTypeFlag filter, UnitTypeFlag flag) => (filter & flag) != 0;

    /// <summary>The entity that a selection refers to.</summary>
    public static Entity? GetEntity(EntitySelection targetType, Entity? executor, Entity? target) => targetType switch
    {
        EntitySelection.Executer => executor,
        EntitySelection.Target => target,
        EntitySelection.ExecuterOwner => executor.GetOwnerEntity(),
        EntitySelection.TargetOwner => target.GetOwnerEntity(),
        EntitySelection.ExecuterDirectOwner => executor.GetDirectOwnerEntity(),
        EntitySelection.TargetDirectOwner => target.GetDirectOwnerEntity(),
        _ => null,
    };

    /// <summary>True if the entity has the buff. If a source is selected, only a buff from that source counts.</summary>
    public static bool HasBuff(Entity carrier, uint buffId, EntitySelection source, Entity? executor, Entity? target)
    {
        if (source == EntitySelection.None)
            return carrier.Buff.HasBuff(buffId);

        return GetEntity(source, executor, target) is { } sourceEntity && carrier.Buff.HasBuffFromSource(buffId, sourceEntity);
    }

    public static bool Check(ComparisonOperator co, long v1, long v2) => co switch
    {
        ComparisonOperator.Less => v1 < v2,
        ComparisonOperator.LessEqual => v1 <= v2,
        ComparisonOperator.Equal => v1 == v2,
        ComparisonOperator.GreaterEqual => v1 >= v2,
        ComparisonOperator.Greater => v1 > v2,
        _ => false,
    };
}

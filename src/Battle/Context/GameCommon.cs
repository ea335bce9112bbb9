namespace Skirmish.Battle;

/// <summary>Rules that all battles share.</summary>
public static class GameCommon
{
    public const int DamageDisplayFactor = 10;

    public static bool IsTeamMode(GameMode mode) => mode != GameMode.Survival;
    public static bool NeedTeamResult(GameMode mode) => mode is not (GameMode.Survival or GameMode.Defense);
    public static int GetMsPerFrame(GameMode mode) => mode == GameMode.Survival ? 50 : 40;

    /// <summary>The rank of a unit kind in a scheme; higher is preferred, 0 matches nothing.</summary>
    public static int GetSelectionPrioriy(UnitTypeFlag f, UnitSelectionPriorty p) => throw new NotSupportedException("GameCommon.GetSelectionPrioriy");

    /// <summary>The target as the source sees it.</summary>
    public static CampTypeMask GetCampTypeMask(Entity? srcEnt, Entity? targetEnt) => throw new NotSupportedException("GameCommon.GetCampTypeMask");

    public static CampCheckType ToCampCheckType(CampTypeMask mask) => (CampCheckType)(((int)mask & 1) | ((int)mask / 2));

    public static bool Check(CampTypeMask filter, Entity? srcEnt, Entity? targetEnt) => throw new NotSupportedException("GameCommon.Check");
    public static bool Check(UnitTypeFlag filter, Entity? ent) => ent?.Unit is { } unit && Check(filter, unit.UnitFlag);
    public static bool Check(UnitTypeFlag filter, UnitTypeFlag flag) => (filter & flag) != 0;

    /// <summary>The entity that a selection names, seen from the executor and the target.</summary>
    public static Entity? GetEntity(EntitySelection targetType, Entity? executor, Entity? target) => throw new NotSupportedException("GameCommon.GetEntity");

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

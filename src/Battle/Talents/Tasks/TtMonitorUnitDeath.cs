/*
 * Listens to the context-wide unit deaths while the task is initialized, and turns each death
 * within Radius of the talent's entity into progress through the list of conditions.
 */
namespace Skirmish.Battle;

/// <summary>Counts the units that die nearby, with different values for different types.</summary>
[ResMeta(typeof(TtMonitorUnitDeathMeta))]
public sealed class TtMonitorUnitDeath : TalentTask<TtMonitorUnitDeathMeta>
{
    protected override void OnInitialize() => Entity.GameContext.UnitDeathCallback += OnUnitDeath;
    protected override void OnUninitialize() => Entity.GameContext.UnitDeathCallback -= OnUnitDeath;

    private void OnUnitDeath(ComGameUnit unit, Entity? causer)
    {
        // Compares squares, which avoids a root. A death exactly at the radius still counts.
        if (unit.Entity.Transform2D.Pos.SqrDistance(Entity.Transform2D.Pos) > FixedMath.FixSquare(Meta.Radius))
            return;

        var camp = GameCommon.GetCampTypeMask(Entity, unit.Entity);
        // The order of Conds matters: if a unit matches entries with Inc 5 and then Inc 1, only 5
        // is added, so put narrow conditions before broad ones.
        foreach (var condition in Meta.Conds)
        {
            if ((condition.Camp & camp) == 0 || !GameCommon.Check(condition.Flag, unit.UnitFlag))
                continue;

            IncProgress(condition.Inc);
            return;
        }
    }
}

public class TtMonitorUnitDeathMeta
{
    public long Radius = 10_000_000;

    /// <summary>Only the first matching condition is counted.</summary>
    public UnitDeathProgressIncInfo[] Conds = [];
}

public class UnitDeathProgressIncInfo
{
    public CampTypeMask Camp = CampTypeMask.AllCamp;
    public UnitTypeFlag Flag = UnitTypeFlag.AllUnit;
    public int Inc;
}

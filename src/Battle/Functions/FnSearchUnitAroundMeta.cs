/*
 * Plain settings for a search by radius, camp and unit type; by default it selects enemy units of
 * all types.
 */
namespace Skirmish.Battle;

public class FnSearchUnitAroundMeta
{
    public EntitySelection Selector = EntitySelection.Executer;
    public EntitySelection Checker = EntitySelection.Executer;
    public EntitySelection Ignore;
    /// <summary>
    /// Starts at 0, so a record has to set it to get a range.
    /// </summary>
    public long Radius;
    public EntitySelection Scale;
    public CampTypeMask TargetCamp = CampTypeMask.EnemyCamp;
    public UnitTypeFlag TargetType = UnitTypeFlag.AllUnit;
    public bool UseBody;
    public bool CheckCollision = true;
    public bool CheckSelection;
    public FunctionRes[] Funcs = [];
}

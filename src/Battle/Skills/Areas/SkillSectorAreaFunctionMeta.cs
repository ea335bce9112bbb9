/*
 * Plain data for an area function; a new instance has a radius and an angle, but no filters or
 * functions.
 */
namespace Skirmish.Battle;

public class SkillSectorAreaFunctionMeta
{
    public PhysicsLayer Mask = PhysicsLayer.Unit;
    public long Radius = 1_000_000;
    [FixedRad] public long Angle = 523_598;
    public int TimeMs;
    public int DelayMs;
    public TargetFilterRes[] Filters = [];
    public FunctionRes[] Funcs = [];
    public string Effect = "";
}

/*
 * Holds data only; a new instance has one ray, selects the enemy camp and all unit types, and has
 * equal speeds for consuming and recovering energy.
 */
namespace Skirmish.Battle;

public class SkillEmitMeta
{
    [FixedRad] public long Angle;
    public int RayCount = 1;
    public long Dist = 5_000_000;
    public long EmitHeight;
    public long EmitOffset;
    public CampTypeMask CampFilter = CampTypeMask.EnemyCamp;
    public UnitTypeFlag TargetFilter = UnitTypeFlag.AllUnit;
    public int EmitItvlMs = 100;
    public FunctionRes[] Fn = [];
    public long EnergyConsumeSpeed = 100_000;
    public long EnergyRecoverSpeed = 100_000;
    public string EmitAudio = "";
    public string EmitEffect = "";
}

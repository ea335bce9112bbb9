/*
 * Holds the data of an aura: its radius, the limits by camp, layer and filter, and the buff record
 * that BuffResId refers to.
 */
namespace Skirmish.Battle;

public class SkillAurasMeta
{
    public long Radius = 5_000_000;
    public string AurasEffect = "";
    public bool VisableForEnemy = true;
    public CampCheckType Camp = CampCheckType.All;
    public PhysicsLayer Mask = PhysicsLayer.Unit;
    public TargetFilterRes[] Filter = [];
    [ResId(typeof(BuffRes))] public uint BuffResId;
    public int RefreshTimeMs = 100;
    public bool Active = true;
}

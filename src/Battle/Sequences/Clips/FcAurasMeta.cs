/*
 * Holds data only; by default the aura is attached, checks that its target is alive, is visible to
 * enemies and refreshes every 100 milliseconds.
 */
namespace Skirmish.Battle;

public class FcAurasMeta
{
    public FsParamIndex Target;
    public bool CheckAlive = true;
    public FsLengthParam Radius = new() { Len = 5_000_000 };
    public string AurasEffect = "";
    public bool Attach = true;
    public bool VisableForEnemy = true;
    public CampCheckType Camp = CampCheckType.All;
    public PhysicsLayer Mask = PhysicsLayer.Unit;
    public TargetFilterRes[] Filter = [];
    [ResId(typeof(BuffRes))] public uint BuffResId;
    public int RefreshTimeMs = 100;
}

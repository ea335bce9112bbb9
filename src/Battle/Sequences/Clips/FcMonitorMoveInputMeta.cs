/*
 * Settings for following movement input, with a separate group of values for AI control that
 * describes a search for enemy units.
 */
namespace Skirmish.Battle;

public class FcMonitorMoveInputMeta
{
    public FsParamIndex Target;
    public FsParamIndex StoreIndex;
    public bool KeepVal = true;
    public int AiItvlMs;
    public FsPosParam AiPos = new();
    public PhysicsLayer AiMask = PhysicsLayer.Unit;
    public CampCheckType AiCct = CampCheckType.EnemyCamp;
    public FsLengthParam AiRadius = new() { Len = 10_000_000 };
    public TargetFilterRes[] AiFilter = [];
    [FixedRad] public long AiBiasMin;
    /// <summary>
    /// Equals π/2 radians in millionths, a quarter turn.
    /// </summary>
    [FixedRad] public long AiBiasMax = 1_570_796;
}

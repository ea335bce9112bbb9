/*
 * Settings for reacting to damage with an action, preset to the Normal damage type and an empty
 * filter.
 */
namespace Skirmish.Battle;

public class FcMonitorDamagelMeta
{
    public FsParamIndex Ent;
    public bool CheckSrc;
    public UnitTypeFlag UnitFlag;
    public DamageTypeMask DmgType = DamageTypeMask.Normal;
    public AttackFlag AtkFlag;
    public TargetFilterRes[] Filter = [];
    public FsParamIndex DmgStoreIdx;
    public FsAction Act = new();
}

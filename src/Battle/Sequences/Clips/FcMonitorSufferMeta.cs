/*
 * Settings for reacting to damage that an entity suffers, narrowed by masks and a filter.
 */
namespace Skirmish.Battle;

public class FcMonitorSufferMeta
{
    public FsParamIndex Ent;
    public DamageTypeMask DmgType;
    public AttackFlag AtkFlag;
    public FsParamIndex DmgStoreIdx;
    public TargetFilterRes[] Filter = [];
    public FsAction Act = new();
}

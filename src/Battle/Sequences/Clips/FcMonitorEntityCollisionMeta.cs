/*
 * Settings for reacting to collisions of an entity, with both a function list and an action as
 * possible responses.
 */
namespace Skirmish.Battle;

public class FcMonitorEntityCollisionMeta
{
    public FsParamIndex Ent;
    public FsParamIndex Ignore = FsParamIndex.Invalid;
    public TargetFilterRes[] Filter = [];
    public FunctionRes[] Fn = [];
    public int ItvlMs;
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
    public FsAction Act = new();
}

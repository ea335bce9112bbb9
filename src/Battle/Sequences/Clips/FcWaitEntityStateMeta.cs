/*
 * Settings for waiting on an entity's state, by default until the Valid check gives true.
 */
namespace Skirmish.Battle;

public class FcWaitEntityStateMeta
{
    public FsParamIndex Index = FsParamIndex.Invalid;
    public EntityCheckType CheckType = EntityCheckType.Valid;
    public bool Value = true;
    public FsAction Success = new();
    public FsAction Fail = new();
}

/*
 * Settings for waiting on filter conditions over one or more targets, with two separate actions
 * for the outcome.
 */
namespace Skirmish.Battle;

public class FcWaitConditionMeta
{
    public FsParamIndex Source;
    public FsParamIndex Target = FsParamIndex.Param1;
    public FsIntParam Cnt = new() { Int = 1 };
    public bool Any = true;
    public TargetFilterRes[] Cond = [];
    public FsAction SAction = new();
    public FsAction FAction = new();
}

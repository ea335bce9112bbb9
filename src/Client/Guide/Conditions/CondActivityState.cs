/*
 * Turns the state of an activity's task into a single flag and checks whether the settings contain
 * it.
 */
namespace Skirmish.Client;

public sealed class CondActivityState : Condition<CondActivityStateMeta>
{
    /// <summary>
    /// A missing activity and a missing task both count as NotExist; autoCreate is off so that
    /// checking adds no data.
    /// </summary>
    protected override bool Check(CondActivityStateMeta meta) => meta.Flag.HasFlag(
        ActivityMgr.Instance.GetActivityData(meta.GroupId, autoCreate: false)?.GetTaskData(meta.ActId)?.State switch
        {
            null => CheckFlag.NotExist,
            eActTaskState.NotFinish => CheckFlag.Unfinish,
            eActTaskState.CanGet => CheckFlag.Finish,
            _ => CheckFlag.Got,
        });
}

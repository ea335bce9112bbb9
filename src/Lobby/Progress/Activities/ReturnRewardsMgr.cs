namespace Skirmish.Lobby;

/// <summary>What waits for somebody who was away for long: an activity like others, that begins with his return.</summary>
public sealed class ReturnRewardsMgr : Manager<ReturnRewardsMgr>
{
    /// <summary>Days until it is over, the running one with them.</summary>
    public int LeaveDays => GetReturnActivityData().FirstOrDefault() is { } activity
        ? (int)(activity.ShowEndDate - ServerClock.Instance.GetSvrDateTime()).TotalDays + 1
        : 0;

    public List<ActivityData> GetReturnActivityData() =>
        ActivityMgr.Instance.GetActivityDatas(Msg.ACTIVITYTYPE.PlayerReturn, (int)eActivityTabType.General);

    /// <param name="isMainEntrance">Only if something can be taken now.</param>
    public bool IsShowReturn(bool isMainEntrance) =>
        GetReturnActivityData() is [var first, ..] && first.Tasks.Exists(task =>
            task.State == eActTaskState.CanGet || (!isMainEntrance && task.State == eActTaskState.NotFinish));

    public bool IsShowRedPoint() => IsShowReturn(isMainEntrance: true);
}

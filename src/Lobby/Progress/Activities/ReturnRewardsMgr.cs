namespace Skirmish.Lobby;

/// <summary>Awards for players who return after a long absence: an activity that begins with their return.</summary>
public sealed class ReturnRewardsMgr : Manager<ReturnRewardsMgr>
{
    /// <summary>Days until the end, including the current one.</summary>
    public int LeaveDays => GetReturnActivityData().FirstOrDefault() is { } activity
        ? (int)(activity.ShowEndDate - ServerClock.Instance.GetSvrDateTime()).TotalDays + 1
        : 0;

    public List<ActivityData> GetReturnActivityData() =>
        ActivityMgr.Instance.GetActivityDatas(Msg.ACTIVITYTYPE.PlayerReturn, (int)eActivityTabType.General);

    /// <param name="isMainEntrance">True to include only awards that can be collected now.</param>
    public bool IsShowReturn(bool isMainEntrance) =>
        GetReturnActivityData() is [var first, ..] && first.Tasks.Exists(task =>
            task.State == eActTaskState.CanGet || (!isMainEntrance && task.State == eActTaskState.NotFinish));

    public bool IsShowRedPoint() => IsShowReturn(isMainEntrance: true);
}

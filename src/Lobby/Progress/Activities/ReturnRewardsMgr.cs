namespace Skirmish.Lobby;

/// <summary>What waits for somebody who was away for long.</summary>
public sealed class ReturnRewardsMgr : Manager<ReturnRewardsMgr>
{
    /// <summary>Something was taken.</summary>
    public readonly Signal NotifyRedPoint = new();

    /// <summary>The id of what was taken.</summary>
    public readonly Signal<int> NotifyCall = new();

    /// <summary>Days until it is over, the running one with them.</summary>
    public int LeaveDays => GetReturnActivityData().FirstOrDefault() is { } activity
        ? (int)(activity.ShowEndDate - SelfPlayerInfo.Instance.GetSvrDateTime()).TotalDays + 1
        : 0;

    public List<ActivityData> GetReturnActivityData() =>
        ActivityMgr.Instance.GetActivityDatas(Msg.ACTIVITYTYPE.PlayerReturn, (int)eActivityTabType.General);

    public ActivityTaskData? GetReturnTaskData(uint groupId, uint taskId) => ActivityMgr.Instance.GetActTaskData(groupId, taskId);

    /// <param name="isMainEntrance">Only if something can be taken now.</param>
    public bool IsShowReturn(bool isMainEntrance) =>
        GetReturnActivityData().FirstOrDefault()?.Tasks
            .Exists(task => task.State == eActTaskState.CanGet || !isMainEntrance && task.State == eActTaskState.NotFinish) ?? false;

    public bool IsShowRedPoint() => IsShowReturn(isMainEntrance: true);

    public void ReqGetAward(uint acvId, uint actTaskId, Action<Msg.CSRspGetActivityItemAward?>? callBack = null) =>
        ActivityMgr.Instance.ReqGetAward(acvId, actTaskId, callBack);

    [OnMessage]
    private void RspGetAward(Msg.CSRspGetActivityItemAward rsp)
    {
        NotifyCall.Raise((int)rsp.Id);
        NotifyRedPoint.Raise();
    }
}

using System.Globalization;

namespace Skirmish.Lobby;

/// <summary>What waits for somebody who was away for long.</summary>
public sealed class ReturnRewardsMgr : Manager<ReturnRewardsMgr>
{
    /// <summary>Something was taken.</summary>
    public readonly Signal NotifyRedPoint = new();

    /// <summary>The id of what was taken.</summary>
    public readonly Signal<int> NotifyCall = new();

    private List<ActivityData>? _returnRewardsList;

    /// <summary>Days until his return is over, when he signed in.</summary>
    public int LeaveDays { get; private set; }

    public List<ActivityData> GetReturnActivityData() =>
        _returnRewardsList = ActivityMgr.Instance.GetActivityDatas(Msg.ACTIVITYTYPE.PlayerReturn, (int)eActivityTabType.General);

    /// <summary>As it was found last: the screen goes on showing what it began with.</summary>
    public List<ActivityData> GetReturnActivityList() => _returnRewardsList ?? GetReturnActivityData();

    public ActivityTaskData? GetReturnTaskData(uint groupId, uint taskId) => ActivityMgr.Instance.GetActTaskData(groupId, taskId);

    /// <param name="isMainEntrance">Only if something can be taken now.</param>
    public bool IsShowReturn(bool isMainEntrance) =>
        GetReturnActivityData().FirstOrDefault()?.Tasks
            .Exists(task => task.State == eActTaskState.CanGet || !isMainEntrance && task.State == eActTaskState.NotFinish) ?? false;

    public bool IsShowRedPoint() =>
        _returnRewardsList?.FirstOrDefault()?.Tasks.Exists(task => task.State == eActTaskState.CanGet) ?? false;

    public void ReqGetAward(uint acvId, uint actTaskId, Action<Msg.CSRspGetActivityItemAward?>? callBack = null) =>
        ActivityMgr.Instance.ReqGetAward(acvId, actTaskId, callBack);

    [AtLogin(LoginStep.Returning)]
    private void HandleReturnViewShow(Msg.CSRspLogin login)
    {
        if (GetReturnActivityData().FirstOrDefault()?.BaseData is not { } data
            || !double.TryParse(data.EndShowTime, CultureInfo.InvariantCulture, out var days))
            return;
        var end = SelfPlayerInfo.Instance.GetSvrDateTime(login.Extra?.PlayerReturnTime ?? 0).AddDays(days);
        LeaveDays = (int)(end - SelfPlayerInfo.Instance.GetSvrDateTime()).TotalDays + 1;
    }

    [OnMessage]
    private void RspGetAward(Msg.CSRspGetActivityItemAward rsp)
    {
        NotifyCall.Raise((int)rsp.Id);
        NotifyRedPoint.Raise();
    }
}

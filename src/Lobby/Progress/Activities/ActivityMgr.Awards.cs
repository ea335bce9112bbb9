namespace Skirmish.Lobby;

/// <content>The awards of activities, and how many of them can be collected.</content>
public sealed partial class ActivityMgr
{
    public const string APTag = "_act_id_";

    /// <summary>Raised when an activity has been viewed for the first time.</summary>
    public readonly Signal ActItemStateChgDlg = new();

    public void ReqGetAward(uint actId, uint actTaskId, Action<Msg.CSRspGetActivityItemAward?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqGetActivityItemAward { Group = actId, Id = actTaskId }, callback);

    public uint GetExcItemCount(uint group, uint actResId) => GetActTaskData(group, actResId)?.ExchangeCount ?? 0;

    public void SetExcItemCount(uint group, uint actResId, uint exchangeCount)
    {
        GetActTaskData(group, actResId)?.ExchangeCount = exchangeCount;
    }

    /// <param name="type"><see cref="Msg.ACTIVITYTYPE.Null"/> for all types.</param>
    /// <param name="actTab">-1 for all tabs.</param>
    public int GetCanGetAwardCnt(Msg.ACTIVITYTYPE type, int actTab, bool bInside) =>
        _actList.Where(IsListed)
            .Where(activity => type == Msg.ACTIVITYTYPE.Null || activity.Type == type)
            .Where(activity => actTab == (int)eActivityTabType.All || activity.BaseData!.Tab == actTab)
            .Where(activity => !activity.IsUnreached)
            .Sum(activity => activity.CanGetAwardCnt(bInside));

    public int GetActivityRedPoint(Msg.ACTIVITYTYPE type, bool bInside) =>
        GetActivityDataByType(type).Sum(activity => activity.CanGetAwardCnt(bInside));

    /// <summary>Number of activities on the general tab that the player has never viewed.</summary>
    public int GetUnviewActivityCnt(Msg.ACTIVITYTYPE type) =>
        GetActivityDatas(type, (int)eActivityTabType.General).Count(activity => !IsViewed(activity));

    /// <summary>Number of activities on all tabs that the player has never viewed.</summary>
    public int GetActivityCnt(Msg.ACTIVITYTYPE type) => GetActivityDataByType(type).Count(activity => !IsViewed(activity));

    /// <summary>The player has not viewed the activity, or can collect an award in it.</summary>
    public static bool HasNews(ActivityData activity) =>
        !IsViewed(activity) || !activity.IsUnreached && activity.CanGetAwardCnt(bInside: true) > 0;

    public void MarkViewed(ActivityData activity)
    {
        if (IsViewed(activity))
            return;
        AccountProfile.SetProfileInt($"{APTag}{activity.Id}", 1);
        AccountProfile.Save();
        NotifyActItemStateChg();
    }

    /// <summary>True if the hall has an entrance to the special activity.</summary>
    public bool CanShowSpcAct() =>
        GetActivityDatas(Msg.ACTIVITYTYPE.NewPlayer, (int)eActivityTabType.SpcAct_2).FirstOrDefault() is { } first
        && (!first.IsExpired || first.IsValid);

    public void NotifyActItemStateChg() => ActItemStateChgDlg.Raise();

    internal int GetSpecialAwardCnt() =>
        GetCanGetAwardCnt(Msg.ACTIVITYTYPE.NewPlayer, (int)eActivityTabType.SpcAct_1, bInside: false)
        + GetCanGetAwardCnt(Msg.ACTIVITYTYPE.NewPlayer, (int)eActivityTabType.SpcAct_2, bInside: false);

    private static bool IsViewed(ActivityData activity) => AccountProfile.GetProfileInt($"{APTag}{activity.Id}", 0) != 0;

    private static bool IsListed(ActivityData activity) =>
        activity is { IsValid: true, BaseData: { } data } && data.Tab != (uint)eActivityTabType.SpcAct_3;

    [OnMessage]
    private void NtfActivityProcess(Msg.CSNtfActivityProgress progress)
    {
        GetActTaskData(progress.Group, (uint)progress.Id)?.CurProg = progress.Progress;
        DataChgDlg.Raise();
    }

    // An exchange can be repeated until its limit is reached.
    [OnMessage]
    private void RspGetAward(Msg.CSRspGetActivityItemAward rsp)
    {
        GetActTaskData(rsp.Group, rsp.Id)?.IsGot = true;
        SetExcItemCount(rsp.Group, rsp.Id, rsp.ExchangeCount);
        DataChgDlg.Raise();
    }

    [OnMessage]
    private void RspBuyTokens(Msg.CSRspBuyActProp rsp) => SetExcItemCount(rsp.ActGroupId, rsp.ActivityId, rsp.ExchangeCount);
}

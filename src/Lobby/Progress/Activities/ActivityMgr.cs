namespace Skirmish.Lobby;

/// <summary>
/// Activities: events that last for a limited time. The server decides which activities the player has, this class which of them
/// are shown.
/// </summary>
public sealed partial class ActivityMgr : Manager<ActivityMgr>
{
    public readonly Signal DataChgDlg = new();

    private readonly List<ActivityData> _actList = [];

    // When the player registered, and when they last returned after a long absence.
    private (DateTime Registered, DateTime Returned) _playerDates;

    /// <summary>All activities that are shown.</summary>
    public List<ActivityData> GetAllDatas() => _actList.FindAll(activity => activity.IsValid);

    /// <summary>The first activity that is shown, in the order in which they arrived.</summary>
    public ActivityData? GetActivityByTypeByTab(Msg.ACTIVITYTYPE type, int actTab) =>
        _actList.Find(activity => activity.IsValid && Matches(activity, type, actTab));

    public ActivityData? GetActivitytByTypeByTabByGroup(Msg.ACTIVITYTYPE type, int actTab, uint group) =>
        _actList.Find(activity => activity.IsValid && Matches(activity, type, actTab) && activity.BaseData!.Group == group);

    /// <summary>Shown activities: running ones first, then finished ones, then future ones.</summary>
    public List<ActivityData> GetActivityDatas(Msg.ACTIVITYTYPE type, int actTab) =>
    [
        .. _actList.Where(activity => activity.IsValid && Matches(activity, type, actTab))
            .OrderBy(activity => activity.IsActive ? 0 : activity.IsExpired ? 1 : 2).ThenBy(activity => activity.Id),
    ];

    public List<ActivityData> GetActivityDataByType(Msg.ACTIVITYTYPE type) =>
        _actList.FindAll(activity => activity.Type == type && IsListed(activity));

    public ActivityData? GetActivityData(uint actId, bool autoCreate = false)
    {
        var data = _actList.Find(activity => activity.Id == actId);
        if (data == null && autoCreate)
            _actList.Add(data = new(GetActivityGroupRes(actId), _playerDates.Registered, _playerDates.Returned));
        return data;
    }

    /// <summary>Creates an activity that only exists in a screen. It has always been active.</summary>
    public ActivityData GetActivityData(string name, string labe, uint groupId, Msg.ACTIVITYTYPE type)
    {
        var res = new ActivityGroupRes(groupId)
        {
            Data = new() { Group = groupId, Name = name, Label = labe, Type = type, BeginTime = "2000-01-01 00:00:00" },
        };
        return new(res, _playerDates.Registered, _playerDates.Returned);
    }

    public ActivityTaskData? GetActTaskData(uint actId, uint taskId) => GetActivityData(actId)?.GetTaskData(taskId);

    public void NotifyDataChg() => DataChgDlg.Raise();

    private static bool Matches(ActivityData activity, Msg.ACTIVITYTYPE type, int actTab) =>
        activity.BaseData is { } data && data.Type == type && data.Tab == actTab;

    private void UpdateActivityDatas(IReadOnlyDictionary<uint, Msg.CSDTActivityGroup> groups)
    {
        Remove(activity => !groups.ContainsKey(activity.Id));
        foreach (var (id, group) in groups)
        {
            if (group.Md5Sum != "")
                GetActivityGroupRes(id).SetMd5(group.Md5Sum);
            GetActivityData(id, autoCreate: true)!.UpdateItems(group.Items);
        }
        CheckNeedReqRes();
        DataChgDlg.Raise();
    }

    private void Remove(Predicate<ActivityData> isRemoved)
    {
        foreach (var activity in _actList.FindAll(isRemoved))
        {
            activity.Detach();
            _actList.Remove(activity);
        }
    }

    [AtLogin(LoginStep.Activities)]
    private void InitByLogin(Msg.CSRspLogin login)
    {
        var dates = (
            ServerClock.Instance.GetSvrDateTime(login.Stat?.RegisterTime ?? 0).Date,
            ServerClock.Instance.GetSvrDateTime(login.Extra?.PlayerReturnTime ?? 0));
        if (dates != _playerDates)
            Remove(_ => true);
        _playerDates = dates;
        if (login.Activity != null)
            UpdateActivityDatas(login.Activity.Groups);
    }

    [OnMessage]
    private void NtfPassDay(Msg.CSNtfPassDayBody day)
    {
        if (day.Activity?.Activity is { } activity)
            UpdateActivityDatas(activity.Groups);
    }

    [OnMessage]
    private void NtfRemoveActivityData(Msg.CSNtfRemoveActivity removed)
    {
        Remove(activity => activity.Id == removed.GroupId);
        DataChgDlg.Raise();
    }
}

/*
 * Keeps one holder for each activity group and each task description, and fills it from the tables
 * or the server. The table reloads write their rows into the holders, while checksums from the
 * server mark which holders need newer data. CheckNeedReqRes gathers those into one request, and
 * ApplyDescriptions stores the reply, settles what is still missing and checks again. Checksums
 * must be set before CheckNeedReqRes runs, and DataChgDlg is raised last so that listeners see the
 * new state.
 */
namespace Skirmish.Lobby;

/// <content>The descriptions of activities. Those that are not in the tables are requested from the server once.</content>
public sealed partial class ActivityMgr
{
    /// <summary>
    /// ActivityData and ActivityTaskData keep references to these holders, so new data has to go
    /// into the existing object. Replacing an entry would leave them with the old one.
    /// </summary>
    private readonly Dictionary<uint, ActivityGroupRes> _actGroupResDict = [];
    private readonly Dictionary<(uint Group, uint Id), ActivityRes> _actResDict = [];

    public override void Initialize()
    {
        base.Initialize();
        Tables.Activities.ReloadCallback += ReloadActivityRes;
        Tables.ActivityGroups.ReloadCallback += ReloadActivityGroupRes;
        // The callbacks alone would miss rows that were loaded before the subscription.
        ReloadActivityRes();
        ReloadActivityGroupRes();
    }

    public override void Uninitialize()
    {
        Tables.Activities.ReloadCallback -= ReloadActivityRes;
        Tables.ActivityGroups.ReloadCallback -= ReloadActivityGroupRes;
        base.Uninitialize();
    }

    public ActivityGroupRes GetActivityGroupRes(uint groupId)
    {
        if (!_actGroupResDict.TryGetValue(groupId, out var res))
            _actGroupResDict[groupId] = res = new(groupId);
        return res;
    }

    public ActivityRes GetActivityRes(uint groupId, uint id)
    {
        if (!_actResDict.TryGetValue((groupId, id), out var res))
            _actResDict[(groupId, id)] = res = new(groupId, id);
        return res;
    }

    /// <summary>All tasks of an activity that are in the tables.</summary>
    public static List<ActivityRes> GetListActivityResByGroup(uint group) =>
        [.. Tables.Activities.Datas.Where(row => row.Group == group).Select(row => Instance.GetActivityRes(group, row.Id))];

    private void ReloadActivityRes()
    {
        // A holder whose row is no longer in the table is not touched and keeps its data.
        foreach (var row in Tables.Activities.Datas)
            GetActivityRes(row.Group, row.Id).SetData(row);
    }

    private void ReloadActivityGroupRes()
    {
        foreach (var row in Tables.ActivityGroups.Datas)
            GetActivityGroupRes(row.Group).SetData(row);
    }

    private void CheckNeedReqRes()
    {
        var request = new Msg.CSReqGetActivityData();
        request.GroupIdList.AddRange(_actGroupResDict.Values.Where(res => res.NeedUpdate).Select(res => res.Id));
        // Groups the tasks by activity: (7, 1), (7, 2) and (9, 4) become 7 with ids 1 and 2, and 9
        // with id 4.
        foreach (var items in _actResDict.Values.Where(res => res.NeedUpdate).GroupBy(res => res.GroupId))
            request.Activities[items.Key] = new() { Ids = { items.Select(res => res.Id) } };
        if (request.GroupIdList.Count + request.Activities.Count > 0)
            Server.Fetch(request, (Msg.CSRspGetActivityData? reply) => ApplyDescriptions(request, reply));
    }

    // If the request fails, it is repeated when the server announces the next change.
    private void ApplyDescriptions(Msg.CSReqGetActivityData request, Msg.CSRspGetActivityData? reply)
    {
        if (reply == null)
            return;

        foreach (var group in reply.Groups)
            GetActivityGroupRes(group.Data.Group).SetServerData(group.Data);
        foreach (var item in reply.Activities.Values.SelectMany(list => list.Datas))
        {
            GetActivityRes(item.Data.Group, item.Data.Id).SetServerData(item.Data);
            // Skipped if the player does not have the activity or the task.
            GetActTaskData(item.Data.Group, item.Data.Id)?.CurProg = item.Progress;
        }

        // Descriptions that the server does not have either are not requested again.
        foreach (var res in request.GroupIdList.Select(GetActivityGroupRes).Where(res => res.NeedUpdate))
            res.SetData(null);
        var items = request.Activities.SelectMany(list => list.Value.Ids.Select(id => GetActivityRes(list.Key, id)));
        foreach (var res in items.Where(res => res.NeedUpdate))
            res.SetData(null);
        // A notification may have set new checksums while the request was under way. This has to
        // follow the SetData(null) calls, or missing descriptions would be requested again.
        CheckNeedReqRes();
        DataChgDlg.Raise();
    }

    [OnMessage]
    private void NtfUpdateActivityData(Msg.CSNtfActivityData changed)
    {
        GetActivityGroupRes(changed.GroupId).SetMd5(changed.GroupMd5Sum);
        // With autoCreate the result is not null. UpdateItems drops tasks that are not in the list
        // and keeps the progress of the others.
        GetActivityData(changed.GroupId, autoCreate: true)!.UpdateItems(changed.ActivityMd5SumList);
        CheckNeedReqRes();
        DataChgDlg.Raise();
    }
}

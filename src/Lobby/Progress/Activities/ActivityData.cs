using System.Globalization;

namespace Skirmish.Lobby;

public enum eActivityTabType { All = -1, General, SpcAct_1, SpcAct_2, SpcAct_3 }

/// <summary>Further tabs. Exchange contains activities in which the player exchanges tokens for items.</summary>
public enum ActivityTab { AnyAct, Exchange = 4 }

/// <summary>An activity: an event with tasks that lasts for a limited time.</summary>
public sealed class ActivityData
{
    private readonly ActivityGroupRes _groupRes;
    private readonly DateTime _regDate;
    private readonly DateTime _returned;
    private ActivityDates _dates;

    /// <param name="regDate">The day on which the player registered. Some activities begin then.</param>
    /// <param name="returned">When the player returned after a long absence. Some activities begin then.</param>
    public ActivityData(ActivityGroupRes groupRes, DateTime regDate, DateTime returned)
    {
        (_groupRes, _regDate, _returned) = (groupRes, regDate, returned);
        groupRes.UpdateCallback += Read;
        Read();
    }

    public uint Id => _groupRes.Id;

    /// <summary>Null until the description has been loaded.</summary>
    public Msg.ActivityGroupData? BaseData => _groupRes.Data;
    public Msg.ACTIVITYTYPE Type => BaseData?.Type ?? Msg.ACTIVITYTYPE.Null;
    public string Title => BaseData?.Name ?? "";
    public string TitleTag => BaseData?.Label ?? "";
    public uint TitleTagType => BaseData?.LabelType ?? 0;
    public string Des => BaseData?.Desc ?? "";
    public List<ActivityTaskData> Tasks { get; } = [];

    public DateTime ShowStartDate => _dates.ShowBegin;
    public DateTime ShowEndDate => _dates.ShowEnd;
    public DateTime ActiveStartDate => _dates.Begin;
    public DateTime ActiveEndDate => _dates.End;

    /// <summary>The activity is shown. This may begin before the activity itself, and end after it.</summary>
    public bool IsValid => _dates.IsShown(Now);
    public bool IsActive => _dates.IsOn(Now);
    public bool IsExpired => Now > ActiveEndDate;
    public bool IsUnreached => Now < ActiveStartDate;

    public string ActiveTimeText =>
        (Format(ActiveStartDate), Format(ActiveEndDate)) is var (from, to) && from == to ? from : $"{from} - {to}";

    private List<ActivityPicSkipData> Skips { get; } = [];
    private static DateTime Now => ServerClock.Instance.GetSvrDateTime();

    public ActivityTaskData? GetTaskData(uint taskid) => Tasks.Find(task => task.ID == taskid);

    public ActivityPicSkipData? GetSkipData(int idx) => Skips.ElementAtOrDefault(idx);

    /// <summary>Screens may add items to this list.</summary>
    public List<ActivityPicSkipData> GetAllSkipData() => Skips;

    /// <summary>All exchanges in the tables, also those that the server has not sent because the player never made them.</summary>
    public List<ActivityTaskData> GetExchanges() =>
        [.. ActivityMgr.GetListActivityResByGroup(Id).Select(exchange => FindOrAdd(exchange.Id))];

    /// <summary>Tasks with an award to collect first, collected ones last.</summary>
    public void SortTaskByState() => Tasks.Sort((a, b) => (a.State, a.ID).CompareTo((b.State, b.ID)));

    /// <param name="bInside">Also counts the awards of activities to which its pictures lead.</param>
    public int CanGetAwardCnt(bool bInside)
    {
        var specialSkipCount = bInside ? Skips.Count(skip => skip.SkipType == eActivitySkipType.SpcAct_1) : 0;
        var ownCount = BaseData == null ? 0
            : BaseData.Tab == (uint)ActivityTab.Exchange ? ActivityMgr.GetListActivityResByGroup(Id).Count(CanExchange)
            : Tasks.Count(task => task.State == eActTaskState.CanGet);
        return ownCount + (specialSkipCount == 0 ? 0 : specialSkipCount * ActivityMgr.Instance.GetSpecialAwardCnt());
    }

    public static Msg.ExchangeItem? ExchangeOf(Msg.ActivityData? item) =>
        item?.Cond?.Para is [var id, ..] ? Tables.Exchanges.Datas.FirstOrDefault(row => row.Id == id) : null;

    internal void UpdateItems(IReadOnlyDictionary<uint, Msg.CSDTActivityItem> items)
    {
        Tasks.RemoveAll(task => !items.ContainsKey(task.ID));
        foreach (var (id, item) in items)
            FindOrAdd(id).RefreshState(item);
        Tasks.Sort((a, b) => a.ID.CompareTo(b.ID));
    }

    internal void UpdateItems(IReadOnlyDictionary<uint, string> md5s)
    {
        Tasks.RemoveAll(task => !md5s.ContainsKey(task.ID));
        foreach (var (id, md5) in md5s)
            FindOrAdd(id).Res.SetMd5(md5);
    }

    internal void Detach() => _groupRes.UpdateCallback -= Read;

    private static string Format(DateTime date) => date.ToString("yyyy.MM.dd HH:mm", CultureInfo.InvariantCulture);

    private ActivityTaskData FindOrAdd(uint id)
    {
        if (GetTaskData(id) is { } existing)
            return existing;
        var task = new ActivityTaskData(ActivityMgr.Instance.GetActivityRes(Id, id));
        Tasks.Add(task);
        return task;
    }

    private bool CanExchange(ActivityRes item) =>
        ExchangeOf(item.Data) is { } exchange
        && (GetTaskData(item.Id)?.ExchangeCount ?? 0) < exchange.LimitedCount
        && AwardConsumeHandler.CheckCanConsume(exchange.Conds, showTips: false);

    private void Read()
    {
        if (BaseData is not { } data)
            return;

        Skips.Clear();
        if (data.Para is [var names, var kinds, ..])
        {
            var skips = names.Split(',').Zip(kinds.Split(','), (name, kind) => new ActivityPicSkipData(ParseSkipType(kind), name.Trim()));
            Skips.AddRange(skips.Where(skip => skip.PicRes != ""));
        }

        _dates = ActivityDates.Of(data, _regDate, _returned);
    }

    private static eActivitySkipType ParseSkipType(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var kind) ? (eActivitySkipType)kind : eActivitySkipType.Unknown;
}

using Google.Protobuf;

namespace Skirmish.Backend;

/// <summary>Activities that run for a limited time: those in the tables, and a fair that changes every week.</summary>
public static class Activities
{
    // Players who were away for this many days get the activities for returning players.
    private const int MinDaysAway = 14;

    public static void RecordAbsence(GameServer server, Account account, int days)
    {
        var extra = account.Login.Extra;
        extra.NotLoginDays = (uint)Math.Max(0, days);
        if (days < MinDaysAway || account.Login.LoginDays == 0)
            return;
        extra.PlayerReturnTime = server.Now;

        // Removes the activities of an earlier return, so that they start anew.
        foreach (var (id, group) in account.Login.Activity.Groups.Where(group => IsForReturn(group.Key)).ToList())
            Close(server, account, id, group);
    }

    /// <summary>Resets the limits of exchanges. Their activity lasts for years, so players would otherwise use them up for good.</summary>
    public static void BeginMonth(Msg.CSRspLogin login)
    {
        foreach (var item in login.Activity?.Groups.Values.SelectMany(group => group.Items.Values) ?? [])
            item.ExchangeCount = 0;
    }

    /// <summary>Starts new activities, and ends those that are over.</summary>
    public static void BeginDay(GameServer server, Account account)
    {
        var groups = (account.Login.Activity ??= new()).Groups;
        var shown = GetShown(server, account.Login).ToDictionary(activity => activity.Group.Group);
        var ended = groups.Where(group => shown.GetValueOrDefault(group.Key)?.Stamp != group.Value.Md5Sum).ToList();

        // The tasks for new players are closed first, because they count towards stages that end at the same time.
        foreach (var (id, group) in ended.OrderByDescending(group => TabOf(group.Key) == (uint)Tabs.NewPlayerTasks))
            Close(server, account, id, group);
        foreach (var (id, activity) in shown)
        {
            if (!groups.ContainsKey(id))
                groups[id] = new() { Md5Sum = activity.Stamp };
            foreach (var item in activity.Items.Where(item => !groups[id].Items.ContainsKey(item.Id)))
                groups[id].Items[item.Id] = new() { Id = item.Id, Md5Sum = activity.StampOf(item) };
        }
    }

    [RequestHandler(Msg.CSMsgID.ReqGetActivityItemAward)]
    public static Msg.CSRspGetActivityItemAward Take(Player player, Msg.CSReqGetActivityItemAward request)
    {
        var item = Find(player.Login, request.Group, request.Id);
        if (item == null || Find(request.Group, request.Id) is not { } row)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        if (TabOf(request.Group) == (uint)Tabs.Exchange)
            return Exchange(player, request, item, Tables.Exchanges.Datas.FirstOrDefault(exchange => exchange.Id == row.Cond.Para[0]));
        if (!IsDone(item, row))
            throw new RequestRejectedException(Msg.RESULT.Fail);

        return new() { Group = request.Group, Id = request.Id, Awards = { player.Give(Claim(player.Server, player.Account, item, row)) } };
    }

    /// <summary>Returns descriptions that the client does not have yet.</summary>
    [RequestHandler(Msg.CSMsgID.ReqGetActivityData)]
    public static Msg.CSRspGetActivityData Describe(Player player, Msg.CSReqGetActivityData request)
    {
        var (login, reply) = (player.Login, new Msg.CSRspGetActivityData());
        foreach (var activity in GetShown(player.Server, login))
        {
            var id = activity.Group.Group;
            if (request.GroupIdList.Contains(id))
                reply.Groups.Add(new Msg.ActivityGroupDataWrap { Data = activity.Group, Md5Sum = activity.Stamp });
            if (request.Activities.GetValueOrDefault(id) is not { } requested)
                continue;
            var progress = login.Activity.Groups.GetValueOrDefault(id)?.Items;
            var items = activity.Items.Where(item => requested.Ids.Contains(item.Id)).Select(item => new Msg.ActivityDataWrap
            {
                Data = item, Md5Sum = activity.StampOf(item), Progress = progress?.GetValueOrDefault(item.Id)?.Progress ?? 0,
            });
            reply.Activities[id] = new() { Datas = { items } };
        }
        return reply;
    }

    /// <summary>The player's progress in a task.</summary>
    internal static Msg.CSDTActivityItem? Find(Msg.CSRspLogin login, uint group, uint id) =>
        login.Activity.Groups.GetValueOrDefault(group)?.Items.GetValueOrDefault(id);

    internal static IEnumerable<Goal> GoalsOf(GameServer server, Msg.CSRspLogin login) =>
        from activity in GetShown(server, login)
        where activity.Group.Tab != (uint)Tabs.Exchange && activity.Dates.IsOn(server.Calendar.Now)
        let id = activity.Group.Group
        let items = login.Activity.Groups.GetValueOrDefault(id)?.Items
        from row in activity.Items
        let item = items?.GetValueOrDefault(row.Id)
        where item is { IsGetAward: false }
        select GoalFor(item, row);

    private static Goal GoalFor(Msg.CSDTActivityItem item, Msg.ActivityData row) => new(row.Cond, item.Progress, progress =>
    {
        item.Progress = progress;
        return new Msg.CSNtfActivityProgress { Group = row.Group, Id = (int)item.Id, Progress = progress };
    });

    // Includes stages that are no longer shown: when they are closed, unclaimed tasks still count towards them.
    private static IEnumerable<Goal> StagesOf(Msg.CSRspLogin login) =>
        from @group in login.Activity.Groups
        from item in @group.Value.Items.Values
        where !item.IsGetAward
        let row = Find(@group.Key, item.Id)
        where row is { Cond.Type: Msg.CONDTYPE.Activity }
        select GoalFor(item, row);

    // Tabs of the client. Finished tasks for new players count towards the stages in another tab.
    private enum Tabs : uint { NewPlayerTasks = 1, Exchange = 4 }

    /// <param name="IsServerOnly">The client's own tables do not have it.</param>
    private sealed record Activity(
        Msg.ActivityGroupData Group, IReadOnlyList<Msg.ActivityData> Items, ActivityDates Dates, bool IsServerOnly = false)
    {
        /// <summary>
        /// A hash of the description, by which clients detect changes. Empty if the client's own tables have the activity.
        /// </summary>
        public string Stamp => StampOf(Group);

        public string StampOf(IMessage description) =>
            IsServerOnly ? Utility.GetMd5(description.ToByteArray()).ToLowerInvariant() : "";
    }

    private static IEnumerable<Activity> GetShown(GameServer server, Msg.CSRspLogin login)
    {
        var registered = server.Calendar.DateOf(login.Stat.RegisterTime);
        var returned = server.Calendar.DateOf(login.Extra.PlayerReturnTime);
        return Tables.ActivityGroups.Datas
            .Select(group => new Activity(
                group, ItemsOf(Tables.Activities.Datas, group.Group), ActivityDates.Of(group, registered, returned)))
            .Where(activity => activity.Dates.IsShown(server.Calendar.Now))
            .Append(GetFair(server.Calendar.Today)).OfType<Activity>();
    }

    // The fair of the week, from Monday to Sunday. Null if the tables have none.
    private static Activity? GetFair(DateOnly today)
    {
        if (Tables.Fairs.Datas is not { Count: > 0 } fairs)
            return null;

        var monday = today.AddDays(-today.DayNumber % 7);
        var group = fairs[monday.DayNumber / 7 % fairs.Count].Clone();
        group.BeginTime = group.BeginShowTime = $"{monday:yyyy-MM-dd} 00:00:00";
        group.EndTime = group.EndShowTime = $"{monday.AddDays(6):yyyy-MM-dd} 23:59:59";
        return new(group, ItemsOf(Tables.FairTasks.Datas, group.Group), ActivityDates.Of(group, default, default), IsServerOnly: true);
    }

    private static List<Msg.ActivityData> ItemsOf(IEnumerable<Msg.ActivityData> rows, uint group) =>
        [.. rows.Where(row => row.Group == group)];

    private static Msg.ActivityData? Find(uint group, uint id) =>
        Tables.Activities.Datas.Concat(Tables.FairTasks.Datas).FirstOrDefault(row => row.Group == group && row.Id == id);

    private static bool IsForReturn(uint group) =>
        Tables.ActivityGroups.Datas.Any(row => row.Group == group && row.Type == Msg.ACTIVITYTYPE.PlayerReturn);

    private static uint TabOf(uint group) =>
        Tables.ActivityGroups.Datas.Concat(Tables.Fairs.Datas).FirstOrDefault(row => row.Group == group)?.Tab ?? 0;

    private static bool IsDone(Msg.CSDTActivityItem item, Msg.ActivityData row) =>
        !item.IsGetAward && item.Progress >= row.Cond.Para[0];

    /// <returns>The awards of the task.</returns>
    private static IEnumerable<Msg.Award> Claim(GameServer server, Account account, Msg.CSDTActivityItem item, Msg.ActivityData row)
    {
        item.IsGetAward = true;
        if (TabOf(row.Group) == (uint)Tabs.NewPlayerTasks)
            ProgressTracker.Apply(server, account, ProgressEvent.Of(Msg.CONDTYPE.Activity), StagesOf(account.Login));
        return row.Awards;
    }

    private static Msg.CSRspGetActivityItemAward Exchange(
        Player player, Msg.CSReqGetActivityItemAward request, Msg.CSDTActivityItem item, Msg.ExchangeItem? offer)
    {
        if (offer == null || item.ExchangeCount >= offer.LimitedCount)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        player.Pay(offer.Conds);
        item.ExchangeCount++;
        return new()
        {
            Group = request.Group, Id = request.Id, ExchangeCount = item.ExchangeCount,
            Consumes = { offer.Conds }, Awards = { player.Give(offer.Awards) },
        };
    }

    private static void Close(GameServer server, Account account, uint id, Msg.CSDTActivityGroup group)
    {
        var unclaimed = new List<Msg.Award>();
        foreach (var item in group.Items.Values)
        {
            if (TabOf(id) != (uint)Tabs.Exchange && Find(id, item.Id) is { } row && IsDone(item, row))
                unclaimed.AddRange(Claim(server, account, item, row));
        }
        UnclaimedAwards.Send(server, account, "From the fair", unclaimed);
        account.Login.Activity.Groups.Remove(id);
    }
}

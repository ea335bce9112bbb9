namespace Skirmish.Backend;

/// <summary>The daily tasks. Finished tasks give points, which open the chests of the day and of the week.</summary>
public static class DailyTasks
{
    private const int CommonTasks = 5;
    private const int Challenges = 2;

    public static void BeginDay(GameServer server, Account account)
    {
        EndDay(server, account);
        var tasks = account.Login.Task;
        tasks.Tasks.Clear();
        var day = server.Calendar.Today.DayNumber;
        tasks.Tasks.AddRange(Choose(Msg.TASKTYPE.Common, CommonTasks, day).Concat(Choose(Msg.TASKTYPE.Challenge, Challenges, day)));
    }

    public static void BeginWeek(GameServer server, Account account)
    {
        // The tasks of the last day still count towards the week.
        EndDay(server, account);
        UnclaimedAwards.Send(server, account, "Last week's chests", [.. CloseBoxes(account.Login, Msg.TASKBOXTYPE.Week)]);
    }

    [RequestHandler(Msg.CSMsgID.ReqGetTaskItemAward)]
    public static Msg.CSRspGetTaskItemAward Finish(Player player, Msg.CSReqGetTaskItemAward request)
    {
        var tasks = player.Login.Task;
        var item = tasks.Tasks.FirstOrDefault(item => item.Id == request.Id);
        if (RowOf(request.Id) is not { } row || item == null || !IsDone(item, row))
            throw new RequestRejectedException(Msg.RESULT.Fail);

        return new() { Id = request.Id, Score = row.Score, Awards = { player.Give(Claim(tasks, item, row)) } };
    }

    [RequestHandler(Msg.CSMsgID.ReqGetTaskBoxAward)]
    public static Msg.CSRspGetTaskBoxAward Open(Player player, Msg.CSReqGetTaskBoxAward request)
    {
        var boxes = player.Login.Task.BoxList.GetValueOrDefault((uint)request.Type);
        var index = (int)request.Index - 1;
        if (boxes?.Boxes.ElementAtOrDefault(index) is not { IsGetAward: false } box || !IsFull(request.Type, index, boxes))
            throw new RequestRejectedException(Msg.RESULT.Fail);

        box.IsGetAward = true;
        var chest = Chests.Award(Tables.GetTaskBoxes(request.Type)[index].BoxId);
        return new() { Type = request.Type, Index = request.Index, Awards = { player.Give(chest) } };
    }

    internal static IEnumerable<Goal> GoalsOf(Msg.CSRspLogin login) =>
        from item in login.Task.Tasks
        where !item.IsGetAward
        let row = RowOf(item.Id)
        where row != null
        select new Goal(row.Cond, item.CurrTaskProgress, progress =>
        {
            item.CurrTaskProgress = progress;
            return new Msg.CSNtfTaskProgress { Id = item.Id, CurrTaskProgress = progress };
        });

    private static Msg.TaskData? RowOf(uint id) => Tables.Tasks.Datas.FirstOrDefault(row => row.Id == id);

    private static bool IsFull(Msg.TASKBOXTYPE type, int index, Msg.CSDTTaskBoxList boxes) =>
        Tables.GetTaskBoxes(type)[index].Score <= boxes.Score;

    private static bool IsDone(Msg.CSDTTaskItem item, Msg.TaskData row) =>
        !item.IsGetAward && item.CurrTaskProgress >= row.Cond.Para[0];

    /// <returns>The awards of the task.</returns>
    private static IEnumerable<Msg.Award> Claim(Msg.CSDTTask tasks, Msg.CSDTTaskItem item, Msg.TaskData row)
    {
        item.IsGetAward = true;
        foreach (var boxes in tasks.BoxList.Values)
            boxes.Score += row.Score;
        return row.Awards;
    }

    // Sends the awards of finished tasks that were not claimed. Does nothing if it is called again.
    private static void EndDay(GameServer server, Account account)
    {
        var tasks = account.Login.Task ??= new();
        var unclaimed = new List<Msg.Award>();
        foreach (var item in tasks.Tasks)
        {
            if (RowOf(item.Id) is { } row && IsDone(item, row))
                unclaimed.AddRange(Claim(tasks, item, row));
        }
        UnclaimedAwards.Send(server, account, "Yesterday's tasks", [.. unclaimed, .. CloseBoxes(account.Login, Msg.TASKBOXTYPE.Day)]);
    }

    // Rotates daily through the table, so that each task is used.
    private static IEnumerable<Msg.CSDTTaskItem> Choose(Msg.TASKTYPE type, int count, int day)
    {
        var rows = Tables.Tasks.Datas.Where(row => row.Type == type).ToList();
        return Enumerable.Range(0, Math.Min(count, rows.Count))
            .Select(i => new Msg.CSDTTaskItem { Id = rows[(int)(((long)day * count + i) % rows.Count)].Id });
    }

    // Replaces the boxes of the day or week by new ones, and returns the awards that were not claimed.
    private static List<Msg.Award> CloseBoxes(Msg.CSRspLogin login, Msg.TASKBOXTYPE type)
    {
        var (boxLists, rows) = ((login.Task ??= new()).BoxList, Tables.GetTaskBoxes(type));
        var previous = boxLists.GetValueOrDefault((uint)type) ?? new();
        boxLists[(uint)type] = new() { Boxes = { rows.Select(_ => new Msg.CSDTTaskBox()) } };
        return
        [
            .. from box in rows.Zip(previous.Boxes)
               where !box.Second.IsGetAward && box.First.Score <= previous.Score
               select Chests.Award(box.First.BoxId),
        ];
    }
}

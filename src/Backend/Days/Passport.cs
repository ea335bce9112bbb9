namespace Skirmish.Backend;

/// <summary>The passport of a season: its levels, and the tasks that bring medals for them.</summary>
public static partial class Passport
{
    private static Msg.CommonInfo Common => Tables.CommonCfgInfo;

    /// <summary>
    /// Gives the unclaimed awards of completed tasks, and sends a mail with those of reached levels. A second call has no effect.
    /// </summary>
    internal static void End(GameServer server, Account account)
    {
        var login = account.Login;
        var passport = login.BattleStage ??= new();
        foreach (var item in TasksOf(passport).ToList())
        {
            if (RowOf(item.Id) is { } row && IsDone(item, row) && (!IsWeekly(row) || passport.UnLocked))
                Purse.Give(login, Claim(passport, item, row));
        }
        var unclaimed = new List<Msg.Award>();
        foreach (var row in Tables.GetPassportAwards(login.Stat.CurSeason).Where(row => row.Lvl <= passport.Lvl))
        {
            AddUnclaimed(row.Awards, passport.AwardLevels);
            if (passport.UnLocked)
                AddUnclaimed(row.ChargeAwards, passport.ChargeAwardLevels);

            void AddUnclaimed(IEnumerable<Msg.Award> awards, IList<uint> claimedLevels)
            {
                if (claimedLevels.Contains(row.Lvl))
                    return;
                claimedLevels.Add(row.Lvl);
                unclaimed.AddRange(awards);
            }
        }
        UnclaimedAwards.Send(server, account, "Last month's passport", unclaimed);
    }

    internal static Msg.CSDTBattleStage Begin(GameServer server, Msg.CSDTBattleStage previous)
    {
        var passport = PassportRules.Begin(previous, server.Now);
        for (var i = 0; i < Common.BattleStageMaxTaskCount; i++)
            AddTask(passport, server.Calendar.Today.DayNumber);
        return passport;
    }

    /// <summary>
    /// Notifies an online player of the new passport. The client knows its initial state, and only needs what was added to it.
    /// </summary>
    public static void Announce(Player player)
    {
        var passport = player.Login.BattleStage;

        // If the server's clock was corrected, the player may continue a passport that already has progress. The client only receives
        // this progress when it logs in again.
        if (passport is not { Lvl: 1, Medal: 0, UnLocked: false, AwardLevels.Count: 0 })
        {
            player.Peer.Disconnect(Msg.REASON.Inactive);
            return;
        }
        foreach (var item in passport.CommonTasks.Concat(passport.ChallengeTasks))
            player.Push(new Msg.CSNtfNewBattleStageTask { Id = item.Id });
        foreach (var item in TasksOf(passport).Where(item => item.CurrTaskProgress > 0))
            player.Push(DescribeProgress(item));
    }

    public static void BeginDay(Msg.CSRspLogin login) => login.BattleStage.SwitchTaskCount = 0;

    /// <summary>Adds the tasks that have become due, as long as there is room.</summary>
    public static void Refresh(GameServer server, Account account)
    {
        var passport = account.Login.BattleStage;
        long interval = Common.RefreshBattleStageTaskInterval;
        if (passport == null || interval == 0 || server.Now - passport.LastRefreshTime < interval)
            return;

        var newTasks = (server.Now - passport.LastRefreshTime) / interval;
        passport.LastRefreshTime += newTasks * interval;
        for (var i = 0; i < newTasks && AddTask(passport, server.Calendar.Today.DayNumber) is { } id; i++)
            server.Find(account.Login.Id)?.Push(new Msg.CSNtfNewBattleStageTask { Id = id });
    }

    [RequestHandler(Msg.CSMsgID.ReqGetBattleStageTaskitemAward)]
    public static Msg.CSRspGetBattleStageTaskItemAward Finish(Player player, Msg.CSReqGetBattleStageTaskItemAward request)
    {
        var passport = player.Login.BattleStage;
        var row = RowOf(request.Id);
        var item = TasksOf(passport).FirstOrDefault(item => item.Id == request.Id);
        if (row == null || item == null || !IsDone(item, row) || !IsOpen(row, passport, player.Server.Calendar.Today))
            throw new RequestRejectedException(Msg.RESULT.Fail);

        return new() { Id = request.Id, Awards = { player.Give(Claim(passport, item, row)) } };
    }

    [RequestHandler(Msg.CSMsgID.ReqSwitchBattleStageTask)]
    public static Msg.CSRspSwitchBattleStageTask Exchange(Player player, Msg.CSReqSwitchBattleStageTask request)
    {
        var (passport, row) = (player.Login.BattleStage, RowOf(request.Id));
        var item = ListOf(passport, row?.Type).FirstOrDefault(item => item.Id == request.Id);
        if (row == null || IsWeekly(row) || item == null || item.CurrTaskProgress >= row.Cond.Para[0]
            || Tables.GetSwitchTaskPrice(passport.SwitchTaskCount) is not { } fee)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        player.Pay(fee);
        passport.SwitchTaskCount++;
        var newId = AddTask(passport, Random.Shared.Next(1000), isExchange: true) ?? throw new RequestRejectedException(Msg.RESULT.Fail);
        ListOf(passport, row.Type).Remove(item);
        return new() { Id = request.Id, NewId = newId, Consumes = { fee } };
    }

    [RequestHandler(Msg.CSMsgID.ReqGetBattleStageLevelAward)]
    public static Msg.CSRspGetBattleStageLevelAward TakeLevel(Player player, Msg.CSReqGetBattleStageLevelAward request)
    {
        var passport = player.Login.BattleStage;
        var row = Tables.GetPassportAwards(player.Login.Stat.CurSeason).FirstOrDefault(row => row.Lvl == request.Level);
        var (awards, claimedLevels) = request.IsCharge
            ? (row?.ChargeAwards, passport.ChargeAwardLevels) : (row?.Awards, passport.AwardLevels);
        if (awards is not { Count: > 0 } || passport.Lvl < request.Level || claimedLevels.Contains(request.Level)
            || request.IsCharge && !passport.UnLocked)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        claimedLevels.Add(request.Level);
        return new() { Level = request.Level, IsCharge = request.IsCharge, Awards = { player.Give(awards) } };
    }

    internal static IEnumerable<Goal> GoalsOf(Msg.CSRspLogin login, DateOnly today) =>
        from item in TasksOf(login.BattleStage)
        where !item.IsGetAward
        let row = RowOf(item.Id)
        where row != null && HasBegun(row, today)
        select new Goal(row.Cond, item.CurrTaskProgress, progress =>
        {
            item.CurrTaskProgress = progress;
            return DescribeProgress(item);
        });

    private static Msg.CSNtfBattleStageTaskProgress DescribeProgress(Msg.CSDTBattleStageTaskItem item) =>
        new() { Id = item.Id, CurrTaskProgress = item.CurrTaskProgress };

    private static Msg.BattleStageTaskData? RowOf(uint id) => Tables.PassportTasks.Datas.FirstOrDefault(row => row.Id == id);

    private static IEnumerable<Msg.CSDTBattleStageTaskItem> TasksOf(Msg.CSDTBattleStage passport) =>
        passport.CommonTasks.Concat(passport.ChallengeTasks).Concat(passport.WeekTasks);

    private static bool IsDone(Msg.CSDTBattleStageTaskItem item, Msg.BattleStageTaskData row) =>
        !item.IsGetAward && item.CurrTaskProgress >= row.Cond.Para[0];

    /// <returns>The awards of the task. Weekly tasks stay in the list, all others are removed.</returns>
    private static IEnumerable<Msg.Award> Claim(
        Msg.CSDTBattleStage passport, Msg.CSDTBattleStageTaskItem item, Msg.BattleStageTaskData row)
    {
        item.IsGetAward = true;
        if (!IsWeekly(row))
            ListOf(passport, row.Type).Remove(item);
        return row.Awards;
    }

    private static IList<Msg.CSDTBattleStageTaskItem> ListOf(Msg.CSDTBattleStage passport, Msg.BATTLESTAGETASK_TYPE? type) => type switch
    {
        Msg.BATTLESTAGETASK_TYPE.BattlestagetaskWeek => passport.WeekTasks,
        Msg.BATTLESTAGETASK_TYPE.BattlestagetaskChallenge => passport.ChallengeTasks,
        _ => passport.CommonTasks,
    };

    // Weekly tasks have the number of their week as index, all others 0.
    private static bool IsWeekly(Msg.BattleStageTaskData row) => row.Index != 0;

    private static bool HasBegun(Msg.BattleStageTaskData row, DateOnly today) =>
        !IsWeekly(row) || today >= Tables.GetPassportWeekBegin(today, row.Index);

    // Weekly tasks are only for owners of the golden passport.
    private static bool IsOpen(Msg.BattleStageTaskData row, Msg.CSDTBattleStage passport, DateOnly today) =>
        !IsWeekly(row) || passport.UnLocked && HasBegun(row, today);

    /// <summary>Adds a task that the player does not have. Returns null if the list is full or contains all tasks.</summary>
    /// <param name="seed">Selects one of the available tasks.</param>
    /// <param name="isExchange">Ignores the maximum number of tasks, because another task is removed.</param>
    private static uint? AddTask(Msg.CSDTBattleStage passport, int seed, bool isExchange = false)
    {
        var currentIds = passport.CommonTasks.Concat(passport.ChallengeTasks).Select(item => item.Id).ToHashSet();
        var available = Tables.PassportTasks.Datas.Where(row => !IsWeekly(row) && !currentIds.Contains(row.Id)).ToList();
        if (available.Count == 0 || currentIds.Count >= Common.BattleStageMaxTaskCount && !isExchange)
            return null;
        var row = available[seed % available.Count];
        ListOf(passport, row.Type).Add(new() { Id = row.Id });
        return row.Id;
    }
}

namespace Skirmish.Home;

/// <summary>The passport of a season: its levels, and the tasks that bring medals for them.</summary>
public static partial class Passport
{
    private static readonly Msg.CommonInfo Common = Tables.CommonCfgInfo;

    /// <summary>What was reached and not taken comes by mail. Medals that were left stay his.</summary>
    public static void BeginSeason(HomeServer home, Account account, uint season)
    {
        var (login, old) = (account.Login, account.Login.BattleStage ?? new());
        var left = Tables.GetPassportAwards(login.Stat.CurSeason).Where(row => row.Lvl <= old.Lvl)
            .SelectMany(row => (old.AwardLevels.Contains(row.Lvl) ? [] : row.Awards)
                .Concat(!old.UnLocked || old.ChargeAwardLevels.Contains(row.Lvl) ? [] : row.ChargeAwards));
        Leftovers.Send(home, account, "Last month's passport", [.. left]);

        login.Stat.CurSeason = season;
        login.BattleStage = new()
        {
            Lvl = 1,
            TradeMedal = old.TradeMedal,
            LastRefreshTime = home.Now,
            WeekTasks =
            {
                from row in Tables.PassportTasks.Datas
                where row.Index != 0
                select new Msg.CSDTBattleStageTaskItem { Id = row.Id }
            },
        };
        for (var i = 0; i < Common.BattleStageMaxTaskCount; i++)
            AddTask(login.BattleStage, home.Calendar.Today.DayNumber);
    }

    public static void BeginDay(Msg.CSRspLogin login) => login.BattleStage.SwitchTaskCount = 0;

    /// <summary>Brings the tasks that are due since the last time, as far as there is room.</summary>
    public static void Refresh(HomeServer home, Account account)
    {
        var passport = account.Login.BattleStage;
        long interval = Common.RefreshBattleStageTaskInterval;
        if (passport == null || interval == 0 || home.Now - passport.LastRefreshTime < interval)
            return;

        var due = (home.Now - passport.LastRefreshTime) / interval;
        passport.LastRefreshTime += due * interval;
        for (var i = 0; i < due && AddTask(passport, home.Calendar.Today.DayNumber) is { } id; i++)
            home.Find(account.Login.Id)?.Push(new Msg.CSNtfNewBattleStageTask { Id = id });
    }

    [Answer(Msg.CSMsgID.ReqGetBattleStageTaskitemAward)]
    public static Msg.CSRspGetBattleStageTaskItemAward Finish(Player player, Msg.CSReqGetBattleStageTaskItemAward ask)
    {
        var passport = player.Login.BattleStage;
        var row = RowOf(ask.Id);
        var tasks = ListOf(passport, row?.Type);
        var item = tasks.FirstOrDefault(item => item.Id == ask.Id);
        if (row == null || item is not { IsGetAward: false } || item.CurrTaskProgress < row.Cond.Para[0]
            || !IsOpen(row, passport, player.Home.Calendar.Today))
            throw new Refusal(Msg.RESULT.Fail);

        if (row.Index == 0)
            tasks.Remove(item);
        else
            item.IsGetAward = true;
        return new() { Id = ask.Id, Awards = { player.Give(row.Awards) } };
    }

    [Answer(Msg.CSMsgID.ReqSwitchBattleStageTask)]
    public static Msg.CSRspSwitchBattleStageTask Exchange(Player player, Msg.CSReqSwitchBattleStageTask ask)
    {
        var (passport, row, fees) = (player.Login.BattleStage, RowOf(ask.Id), Common.SwitchTaskConsumes);
        var item = ListOf(passport, row?.Type).FirstOrDefault(item => item.Id == ask.Id);
        if (row is not { Index: 0 } || item == null || item.CurrTaskProgress >= row.Cond.Para[0] || fees.Count == 0)
            throw new Refusal(Msg.RESULT.Fail);

        var fee = fees[(int)Math.Min(passport.SwitchTaskCount, fees.Count - 1)];
        player.Pay(fee);
        passport.SwitchTaskCount++;
        var next = AddTask(passport, Random.Shared.Next(1000), isExchange: true) ?? throw new Refusal(Msg.RESULT.Fail);
        ListOf(passport, row.Type).Remove(item);
        return new() { Id = ask.Id, NewId = next, Consumes = { fee } };
    }

    [Answer(Msg.CSMsgID.ReqGetBattleStageLevelAward)]
    public static Msg.CSRspGetBattleStageLevelAward TakeLevel(Player player, Msg.CSReqGetBattleStageLevelAward ask)
    {
        var passport = player.Login.BattleStage;
        var row = Tables.GetPassportAwards(player.Login.Stat.CurSeason).FirstOrDefault(row => row.Lvl == ask.Level);
        var (awards, taken) = ask.IsCharge ? (row?.ChargeAwards, passport.ChargeAwardLevels) : (row?.Awards, passport.AwardLevels);
        if (awards is not { Count: > 0 } || passport.Lvl < ask.Level || taken.Contains(ask.Level) || ask.IsCharge && !passport.UnLocked)
            throw new Refusal(Msg.RESULT.Fail);

        taken.Add(ask.Level);
        return new() { Level = ask.Level, IsCharge = ask.IsCharge, Awards = { player.Give(awards) } };
    }

    internal static IEnumerable<Aim> AimsOf(Msg.CSRspLogin login, DateOnly today) =>
        from item in login.BattleStage.CommonTasks.Concat(login.BattleStage.ChallengeTasks).Concat(login.BattleStage.WeekTasks)
        where !item.IsGetAward
        let row = RowOf(item.Id)
        where row != null && HasBegun(row, today)
        select new Aim(row.Cond, item.CurrTaskProgress, progress =>
        {
            item.CurrTaskProgress = progress;
            return new Msg.CSNtfBattleStageTaskProgress { Id = item.Id, CurrTaskProgress = progress };
        });

    private static Msg.BattleStageTaskData? RowOf(uint id) => Tables.PassportTasks.Datas.FirstOrDefault(row => row.Id == id);

    private static IList<Msg.CSDTBattleStageTaskItem> ListOf(Msg.CSDTBattleStage passport, Msg.BATTLESTAGETASK_TYPE? type) => type switch
    {
        Msg.BATTLESTAGETASK_TYPE.BattlestagetaskWeek => passport.WeekTasks,
        Msg.BATTLESTAGETASK_TYPE.BattlestagetaskChallenge => passport.ChallengeTasks,
        _ => passport.CommonTasks,
    };

    private static bool HasBegun(Msg.BattleStageTaskData row, DateOnly today) =>
        row.Index == 0 || today >= Tables.GetPassportWeekBegin(today, row.Index);

    // The tasks of weeks are for owners of the pass.
    private static bool IsOpen(Msg.BattleStageTaskData row, Msg.CSDTBattleStage passport, DateOnly today) =>
        row.Index == 0 || passport.UnLocked && HasBegun(row, today);

    /// <summary>Another one than he has; null when there is no room or no other.</summary>
    private static uint? AddTask(Msg.CSDTBattleStage passport, int turn, bool isExchange = false)
    {
        var known = passport.CommonTasks.Concat(passport.ChallengeTasks).Select(item => item.Id).ToHashSet();
        var others = Tables.PassportTasks.Datas.Where(row => row.Index == 0 && !known.Contains(row.Id)).ToList();
        if (others.Count == 0 || known.Count >= Common.BattleStageMaxTaskCount && !isExchange)
            return null;
        var row = others[turn % others.Count];
        ListOf(passport, row.Type).Add(new() { Id = row.Id });
        return row.Id;
    }
}

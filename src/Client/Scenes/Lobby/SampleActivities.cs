using Skirmish.Lobby;

namespace Skirmish.Scenes;

/// <summary>Sample data of daily rewards and activities: some can be claimed, others are in progress or already claimed.</summary>
public static class SampleActivities
{
    private const long Day = 86400;

    public static void AddTo(Msg.CSRspLogin login)
    {
        (login.LoginDays, login.WeekIndex, login.WeekLoginDays, login.WeekAwardLoginDays) = (9, 1, 4, 2);
        (login.WeekBeginTime, login.WeekEndTime) = (login.ServerTime - 3 * Day, login.ServerTime + 4 * Day);
        login.LoginDaysAwardDayList.AddRange([8, 9]);
        (login.MonthIndex, login.MonthLogin) = (1, new() { LoginDays = 9, MonthAwardLoginDays = 7 });
        login.Extra.PlayerReturnTime = login.ServerTime - Day;
        login.Stat = new()
        {
            RegisterTime = login.ServerTime - 4 * Day, MMR = 268, Cup = 3, CurSeason = 13, MvpCnt = 4,
            RankMaxWiningStreak = 5, RankMvpCnt = 3,
            RankMapStat = { new Msg.CSDTMapStat { MapType = Msg.MAPTYPE.Flag, CompetitionCnt = 9, CompetitionWinCnt = 7 } },
            SeasonInfo =
            {
                [12] = new() { MaxMMR = 520, CompetitionCnt = 34, CompetitionWinCnt = 20 },
                [13] = new() { MaxMMR = 268, CompetitionCnt = 6, CompetitionWinCnt = 4 },
            },
        };

        login.Task = new()
        {
            Tasks =
            {
                Tables.Tasks.Datas.Take(9).Select((row, i) =>
                    new Msg.CSDTTaskItem { Id = row.Id, CurrTaskProgress = SampleProgress(row.Cond, i), IsGetAward = i == 3 }),
            },
        };
        foreach (var type in new[] { Msg.TASKBOXTYPE.Day, Msg.TASKBOXTYPE.Week })
        {
            var boxes = Tables.GetTaskBoxes(type).Select((_, i) => new Msg.CSDTTaskBox { IsGetAward = i == 0 });
            login.Task.BoxList[(uint)type] = new() { Score = 70, Boxes = { boxes } };
        }

        var tasks = Tables.PassportTasks.Datas.Select((row, i) =>
            (row.Index, Item: new Msg.CSDTBattleStageTaskItem { Id = row.Id, CurrTaskProgress = SampleProgress(row.Cond, i) })).ToList();
        login.BattleStage = new()
        {
            Lvl = 6, Medal = 9, TradeMedal = 75, AwardLevels = { 1, 2, 3 }, LastRefreshTime = login.ServerTime - 600,
            CommonTasks = { tasks.Where(task => task.Index == 0).Take(5).Select(task => task.Item) },
            WeekTasks = { tasks.Where(task => task.Index != 0).Select(task => task.Item) },
        };
        login.Achievement = new()
        {
            Star = 8, StarAwards = { 3 },
            Achievements =
            {
                Tables.Achievements.Datas.Select((row, i) =>
                    new Msg.CSDTAchievementItem { Id = row.Id, CurrTaskProgress = SampleProgress(row.Cond, i), IsGetAward = i % 3 == 0 }),
            },
        };
        AddActivities(login);
    }

    /// <summary>The features that players can vote for.</summary>
    public static Msg.CSRspGetNewFunction FeaturePoll(long now) => new()
    {
        GroupId = 1, BeginTime = now - Day, EndTime = now + Day,
        Functions =
        {
            Tables.FeaturePolls.Datas[0].Function.ToDictionary(
                row => row.Id, row => new Msg.CSDTFunction { Id = row.Id, Picture = row.PicId, Desc = row.Desc }),
        },
    };

    private static uint SampleProgress(Msg.Cond cond, int i) => (uint)(cond.Para[0] * (i % 3) / 2);

    private static void AddActivities(Msg.CSRspLogin login)
    {
        var fair = Tables.Fairs.Datas[0].Clone();
        fair.BeginTime = fair.BeginShowTime = "2027-01-11 00:00:00";
        fair.EndTime = fair.EndShowTime = "2027-01-17 23:59:59";
        ActivityMgr.Instance.GetActivityGroupRes(fair.Group).SetData(fair);
        foreach (var row in Tables.FairTasks.Datas.Where(row => row.Group == fair.Group))
            ActivityMgr.Instance.GetActivityRes(row.Group, row.Id).SetData(row);

        login.Activity = new();
        foreach (var group in Tables.Activities.Datas.Concat(Tables.FairTasks.Datas).GroupBy(row => row.Group))
        {
            login.Activity.Groups[group.Key] = new();
            foreach (var row in group)
                login.Activity.Groups[group.Key].Items[row.Id] = new() { Id = row.Id, Progress = SampleProgress(row.Cond, (int)row.Id) };
        }
        foreach (var other in Tables.Fairs.Datas.Skip(1))
            login.Activity.Groups.Remove(other.Group);
    }
}

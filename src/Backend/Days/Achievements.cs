namespace Skirmish.Backend;

/// <summary>Achievements, the stars that they bring, and the awards for a number of stars.</summary>
public static class Achievements
{
    /// <summary>Adds achievements that are new in the tables.</summary>
    public static void Begin(Msg.CSRspLogin login)
    {
        var achievements = (login.Achievement ??= new()).Achievements;
        var existingIds = achievements.Select(item => item.Id).ToHashSet();
        achievements.AddRange(
            from row in Tables.Achievements.Datas
            where existingIds.Add(row.Id)
            select new Msg.CSDTAchievementItem { Id = row.Id });
    }

    [RequestHandler(Msg.CSMsgID.ReqGetAchievementItemAward)]
    public static Msg.CSRspGetAchievementItemAward Take(Player player, Msg.CSReqGetAchievementItemAward request)
    {
        var achievements = player.Login.Achievement;
        var item = achievements.Achievements.FirstOrDefault(item => item.Id == request.Id);
        if (RowOf(request.Id) is not { } row || item is not { IsGetAward: false } || item.CurrTaskProgress < row.Cond.Para[0])
            throw new RequestRejectedException(Msg.RESULT.Fail);

        item.IsGetAward = true;
        achievements.Star += row.Star;
        return new() { Id = request.Id, Star = row.Star, Awards = { player.Give(row.Awards) } };
    }

    [RequestHandler(Msg.CSMsgID.ReqGetAchievementAward)]
    public static Msg.CSRspGetAchievementAward TakeForStars(Player player, Msg.CSReqGetAchievementAward request)
    {
        var achievements = player.Login.Achievement;
        var row = Tables.AchievementAwards.Datas.FirstOrDefault(row => row.Star == request.Star);
        if (row == null || achievements.Star < row.Star || achievements.StarAwards.Contains(row.Star))
            throw new RequestRejectedException(Msg.RESULT.Fail);

        achievements.StarAwards.Add(row.Star);
        return new() { Star = row.Star, Awards = { player.Give(row.Awards) } };
    }

    internal static IEnumerable<Goal> GoalsOf(Msg.CSRspLogin login) =>
        from item in login.Achievement.Achievements
        where !item.IsGetAward
        join row in Tables.Achievements.Datas on item.Id equals row.Id
        select new Goal(row.Cond, item.CurrTaskProgress, progress =>
        {
            item.CurrTaskProgress = progress;
            return new Msg.CSNtfAchievementProgress { Id = item.Id, CurrAchievementProgress = progress };
        });

    private static Msg.AchievementData? RowOf(uint id) => Tables.Achievements.Datas.FirstOrDefault(row => row.Id == id);
}

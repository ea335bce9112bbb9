namespace Skirmish.Home;

/// <summary>Achievements, the stars that they bring, and the awards for a number of stars.</summary>
public static class Feats
{
    /// <summary>Adds achievements that are new in the tables.</summary>
    public static void Begin(Msg.CSRspLogin login)
    {
        var feats = (login.Achievement ??= new()).Achievements;
        var known = feats.Select(item => item.Id).ToHashSet();
        feats.AddRange(
            from row in Tables.Achievements.Datas
            where known.Add(row.Id)
            select new Msg.CSDTAchievementItem { Id = row.Id });
    }

    [Answer(Msg.CSMsgID.ReqGetAchievementItemAward)]
    public static Msg.CSRspGetAchievementItemAward Take(Player player, Msg.CSReqGetAchievementItemAward ask)
    {
        var feats = player.Login.Achievement;
        var item = feats.Achievements.FirstOrDefault(item => item.Id == ask.Id);
        if (RowOf(ask.Id) is not { } row || item is not { IsGetAward: false } || item.CurrTaskProgress < row.Cond.Para[0])
            throw new Refusal(Msg.RESULT.Fail);

        item.IsGetAward = true;
        feats.Star += row.Star;
        return new() { Id = ask.Id, Star = row.Star, Awards = { player.Give(row.Awards) } };
    }

    [Answer(Msg.CSMsgID.ReqGetAchievementAward)]
    public static Msg.CSRspGetAchievementAward TakeForStars(Player player, Msg.CSReqGetAchievementAward ask)
    {
        var feats = player.Login.Achievement;
        var row = Tables.AchievementAwards.Datas.FirstOrDefault(row => row.Star == ask.Star);
        if (row == null || feats.Star < row.Star || feats.StarAwards.Contains(row.Star))
            throw new Refusal(Msg.RESULT.Fail);

        feats.StarAwards.Add(row.Star);
        return new() { Star = row.Star, Awards = { player.Give(row.Awards) } };
    }

    internal static IEnumerable<Aim> AimsOf(Msg.CSRspLogin login) =>
        from item in login.Achievement.Achievements
        where !item.IsGetAward
        join row in Tables.Achievements.Datas on item.Id equals row.Id
        select new Aim(row.Cond, item.CurrTaskProgress, progress =>
        {
            item.CurrTaskProgress = progress;
            return new Msg.CSNtfAchievementProgress { Id = item.Id, CurrAchievementProgress = progress };
        });

    private static Msg.AchievementData? RowOf(uint id) => Tables.Achievements.Datas.FirstOrDefault(row => row.Id == id);
}

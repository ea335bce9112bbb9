namespace Skirmish.Client;

/// <summary>What somebody was best at in a battle.</summary>
public static class BattleTitles
{
    private const uint Mvp = 1;

    public static bool IsMvp(Msg.CSDTPvpPlayerStat stat) => stat.TitleIds.ContainsKey(Mvp);

    /// <summary>Empty when he was best at nothing.</summary>
    public static string Describe(Msg.CSDTPvpPlayerStat stat) => string.Join(" · ",
        from title in stat.TitleIds.OrderBy(title => title.Key)
        let row = Tables.GetTitleData(title.Key)
        where row != null
        select title.Key == Mvp ? row.Name : $"{row.Name}: {string.Format(row.Desc, Util.NumberToString(title.Value))}");
}

namespace Skirmish.Content;

/// <content>What clans can do, and what they have for their members.</content>
public static partial class Tables
{
    public static uint MaxPlayerLevel => PlayerLevels.Datas.Max(row => row.Lvl);

    public static Msg.CorpsUpgradeData? GetCorpsLevel(uint level) => CorpsLevels.Datas.FirstOrDefault(row => row.Level == level);

    public static bool HasCorpsPrivilege(Msg.CORPSMEMBERTYPE job, Msg.CORPSPRIVILEGETYPE privilege) =>
        CorpsPrivileges.Datas.FirstOrDefault(row => row.Type == job)?.PrivilegeList.Contains(privilege) == true;

    /// <summary>The shop's rows take turns, a week each.</summary>
    public static IReadOnlyList<Msg.CorpsGoods> GetCorpsGoods(uint week) =>
        CorpsShop.Datas is { Count: > 0 } rows ? rows[(int)(week % rows.Count)].Goods : [];

    public static Msg.CorpsBoxData? GetCorpsBox(uint level) => CorpsBoxes.Datas.FirstOrDefault(row => row.Level == level);

    /// <summary>The chest that so many wins of a week are good for; null before the first. What each one needs is added up.</summary>
    public static Msg.CorpsBoxData? GetBoxDataByWinCnt(uint wins) =>
        CorpsBoxes.Datas.TakeWhile(row => TakeWins(ref wins, row)).LastOrDefault();

    /// <summary>The first one that they do not reach; null behind the last.</summary>
    /// <param name="left">Wins that count for it already.</param>
    public static Msg.CorpsBoxData? GetNextBoxDataByWinCnt(uint wins, out uint left)
    {
        var next = CorpsBoxes.Datas.SkipWhile(row => TakeWins(ref wins, row)).FirstOrDefault();
        left = wins;
        return next;
    }

    private static bool TakeWins(ref uint wins, Msg.CorpsBoxData row)
    {
        if (wins < row.WinCount)
            return false;
        wins -= row.WinCount;
        return true;
    }
}

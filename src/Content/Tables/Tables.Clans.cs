namespace Skirmish.Content;

/// <content>The levels, privileges, shop and chests of clans.</content>
public static partial class Tables
{
    public static uint MaxPlayerLevel => PlayerLevels.Datas.Max(row => row.Lvl);

    public static Msg.CorpsUpgradeData? GetCorpsLevel(uint level) => CorpsLevels.Datas.FirstOrDefault(row => row.Level == level);

    public static bool HasCorpsPrivilege(Msg.CORPSMEMBERTYPE job, Msg.CORPSPRIVILEGETYPE privilege) =>
        CorpsPrivileges.Datas.FirstOrDefault(row => row.Type == job)?.PrivilegeList.Contains(privilege) == true;

    /// <summary>The rows of the shop are used in turn, one each week.</summary>
    public static IReadOnlyList<Msg.CorpsGoods> GetCorpsGoods(uint week) =>
        CorpsShop.Datas is { Count: > 0 } rows ? rows[(int)(week % rows.Count)].Goods : [];

    /// <summary>The chest of a level, or the next lower one if an update has removed it. Null for level 0.</summary>
    public static Msg.CorpsBoxData? GetCorpsBox(uint level) => CorpsBoxes.Datas.LastOrDefault(row => row.Level <= level);

    /// <summary>
    /// The chest for this number of wins in a week; null if there are too few for the first one. The wins that each chest requires
    /// are added up.
    /// </summary>
    public static Msg.CorpsBoxData? GetBoxDataByWinCnt(uint wins) =>
        CorpsBoxes.Datas.TakeWhile(row => SubtractWins(ref wins, row)).LastOrDefault();

    /// <summary>The next chest to reach; null after the last one.</summary>
    /// <param name="countedWins">The number of wins that already count towards it.</param>
    public static Msg.CorpsBoxData? GetNextBoxDataByWinCnt(uint wins, out uint countedWins)
    {
        var next = CorpsBoxes.Datas.SkipWhile(row => SubtractWins(ref wins, row)).FirstOrDefault();
        countedWins = wins;
        return next;
    }

    private static bool SubtractWins(ref uint wins, Msg.CorpsBoxData row)
    {
        if (wins < row.WinCount)
            return false;
        wins -= row.WinCount;
        return true;
    }
}

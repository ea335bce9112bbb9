namespace Skirmish.Content;

/// <summary>The rules of the passport. The game displays the same result that the server stores.</summary>
public static class PassportRules
{
    /// <summary>The passport at the start of a season. Surplus medals are kept. The caller adds the tasks that are not weekly.</summary>
    public static Msg.CSDTBattleStage Begin(Msg.CSDTBattleStage previous, long now) => new()
    {
        Lvl = 1,
        LastRefreshTime = now,
        TradeMedal = previous.TradeMedal,
        BattleStageCardBuyType = previous.BattleStageCardBuyType,
        WeekTasks =
        {
            from row in Tables.PassportTasks.Datas
            where row.Index != 0
            select new Msg.CSDTBattleStageTaskItem { Id = row.Id }
        },
    };

    /// <summary>
    /// Converts medals into levels. <c>Over</c> is the number of medals that were earned above the highest level, and can be spent.
    /// </summary>
    public static (uint Level, uint Medals, uint Over) LevelUp(uint level, uint medals)
    {
        for (level = Math.Max(1, level); Tables.GetPassportLevel(level + 1) is { Medal: var required }; level++)
        {
            if (medals < required)
                return (level, medals, 0);
            medals -= required;
        }
        return (level, 0, medals);
    }

    /// <summary>The price of buying levels: that of the missing medals.</summary>
    public static Msg.Consume PriceOf(uint level, uint medals, uint targetLevel)
    {
        var missing = Tables.PassportLevels.Datas.Where(row => row.Lvl > level && row.Lvl <= targetLevel).Sum(row => row.Medal) - medals;
        var price = Tables.CommonCfgInfo.MedalPrice;
        return new() { Type = price.Type, Para = { (int)Math.Clamp(price.Para[0] * missing, 0, int.MaxValue) } };
    }
}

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
    /// <param name="maxLevel">The highest level of the season.</param>
    public static (uint Level, uint Medals, uint Over) LevelUp(uint level, uint medals, uint maxLevel)
    {
        for (level = Math.Max(1, level); level < maxLevel; level++)
        {
            var required = MedalsFor(level + 1);
            if (medals < required)
                return (level, medals, 0);
            medals -= required;
        }
        return (level, 0, medals);
    }

    /// <summary>The number of medals that raise the passport from the previous level to this one.</summary>
    public static uint MedalsFor(uint level) => Tables.PassportLevels.Datas.FirstOrDefault(row => row.Lvl == level)?.Medal ?? 1;

    /// <summary>The price of buying levels: that of the missing medals.</summary>
    public static Msg.Consume PriceOf(uint level, uint medals, uint targetLevel)
    {
        var missing = -(long)medals;
        while (level < targetLevel)
            missing += MedalsFor(++level);
        var price = Tables.CommonCfgInfo.MedalPrice;
        return new() { Type = price.Type, Para = { (int)Math.Clamp(price.Para[0] * missing, 0, int.MaxValue) } };
    }
}

namespace Skirmish.Content;

/// <summary>How the passport of a season goes. The game shows what the server books.</summary>
public static class PassportRules
{
    /// <summary>What a season begins with; the tasks that come and go are still to be added. Medals that were left stay his.</summary>
    public static Msg.CSDTBattleStage Begin(Msg.CSDTBattleStage last, long now) => new()
    {
        Lvl = 1,
        LastRefreshTime = now,
        TradeMedal = last.TradeMedal,
        BattleStageCardBuyType = last.BattleStageCardBuyType,
        WeekTasks =
        {
            from row in Tables.PassportTasks.Datas
            where row.Index != 0
            select new Msg.CSDTBattleStageTaskItem { Id = row.Id }
        },
    };

    /// <summary>Where so many medals lead. Above the last level they are over, and can be spent.</summary>
    public static (uint Level, uint Medals, uint Over) Rise(uint level, uint medals)
    {
        for (level = Math.Max(1, level); Tables.GetPassportLevel(level + 1) is { Medal: var need }; level++)
        {
            if (medals < need)
                return (level, medals, 0);
            medals -= need;
        }
        return (level, 0, medals);
    }

    /// <summary>What it costs to go straight to a level: as much as the medals that are missing.</summary>
    public static Msg.Consume PriceOf(uint level, uint medals, uint wanted)
    {
        var missing = Tables.PassportLevels.Datas.Where(row => row.Lvl > level && row.Lvl <= wanted).Sum(row => row.Medal) - medals;
        var price = Tables.CommonCfgInfo.MedalPrice;
        return new() { Type = price.Type, Para = { (int)Math.Clamp(price.Para[0] * missing, 0, int.MaxValue) } };
    }
}

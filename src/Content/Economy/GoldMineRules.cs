namespace Skirmish.Content;

/// <summary>The gold mine accumulates gold over time. The game displays the same amount that the server pays.</summary>
public static class GoldMineRules
{
    /// <param name="tier">The player's tier in ranked play. Higher ones accumulate gold faster.</param>
    public static int GoldIn(long seconds, uint tier, uint vipLevel)
    {
        if (Tables.GetDan(tier) is not { MoneyAccumulateUnitTime: > 0 } dan)
            return 0;
        var vipBonus = (decimal)(Tables.GetVip(vipLevel)?.MoneyAccumulateCoefficient ?? 0);
        return (int)(seconds * dan.MoneyAccumulateUnitMoney * (1 + vipBonus) / dan.MoneyAccumulateUnitTime);
    }
}

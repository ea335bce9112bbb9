namespace Skirmish.Content;

/// <summary>Gold that gathers by itself. The game shows as much as the server gives.</summary>
public static class GoldMineRules
{
    /// <param name="step">Of the league: the higher, the faster.</param>
    public static int GoldIn(long seconds, uint step, uint vipLevel)
    {
        if (Tables.GetDan(step) is not { MoneyAccumulateUnitTime: > 0 } dan)
            return 0;
        var more = (decimal)(Tables.GetVip(vipLevel)?.MoneyAccumulateCoefficient ?? 0);
        return (int)(seconds * dan.MoneyAccumulateUnitMoney * (1 + more) / dan.MoneyAccumulateUnitTime);
    }
}

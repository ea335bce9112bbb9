namespace Skirmish.Content;

// Prices that rise with each purchase, up to a maximum.
public static partial class Tables
{
    /// <summary>The price of the next gold chest for a player who has bought this number today.</summary>
    public static uint GetMoneyBoxPrice(uint count) =>
        CommonCfgInfo.MoneyBoxPrices is { Count: > 0 } prices ? prices[(int)Math.Min(count, prices.Count - 1)] : 0;

    /// <summary>The price of exchanging a passport task, after this number of exchanges today. Null if tasks cannot be exchanged.</summary>
    public static Msg.Consume? GetSwitchTaskPrice(uint count) =>
        CommonCfgInfo.SwitchTaskConsumes is { Count: > 0 } prices ? prices[(int)Math.Min(count, prices.Count - 1)] : null;

    /// <summary>The price of a player's n-th name.</summary>
    public static IReadOnlyList<Msg.Consume> GetNamePrice(uint count) =>
        NamePrices.Datas.Where(row => row.Count <= count).MaxBy(row => row.Count)?.Consumes ?? [];
}

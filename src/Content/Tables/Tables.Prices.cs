namespace Skirmish.Content;

// What costs more each time, and from some time on always the same.
public static partial class Tables
{
    /// <summary>Of the next gold chest, for whoever has had so many today.</summary>
    public static uint GetMoneyBoxPrice(uint count) =>
        CommonCfgInfo.MoneyBoxPrices is { Count: > 0 } prices ? prices[(int)Math.Min(count, prices.Count - 1)] : 0;

    /// <summary>For another task of the passport, after so many today; null where tasks are not exchanged.</summary>
    public static Msg.Consume? GetSwitchTaskPrice(uint count) =>
        CommonCfgInfo.SwitchTaskConsumes is { Count: > 0 } prices ? prices[(int)Math.Min(count, prices.Count - 1)] : null;

    /// <summary>Of somebody's n-th name.</summary>
    public static IReadOnlyList<Msg.Consume> GetNamePrice(uint count) =>
        NamePrices.Datas.Where(row => row.Count <= count).MaxBy(row => row.Count)?.Consumes ?? [];
}

namespace Skirmish.Content;

// The Para of a price in a currency: the list price, and the current price if there is a discount.
public static partial class Util
{
    /// <summary>The current price and the list price; 0 if the item is not a currency.</summary>
    public static uint GetFee(Msg.Consume? data, out uint preValue)
    {
        preValue = 0;
        if (data is not { Para.Count: > 0 } || !IsCurrency(data.Type))
            return 0;

        preValue = (uint)data.Para[0];
        return (uint)data.Para[data.Para.Count > 1 ? 1 : 0];
    }

    public static uint GetFee(IEnumerable<Msg.Consume> datas, Msg.ITEMTYPE tp, out uint preValue) =>
        GetFee(GetFeeConsume(datas, tp), out preValue);

    public static uint GetCurFee(IEnumerable<Msg.Consume> datas, Msg.ITEMTYPE tp) => GetFee(datas, tp, out _);

    public static Msg.Consume? GetFeeConsume(IEnumerable<Msg.Consume> datas, Msg.ITEMTYPE tp) =>
        datas.FirstOrDefault(price => price.Type == tp);

    public static Msg.Consume? GetFeeConsume(IEnumerable<Msg.Consume> datas) => datas.FirstOrDefault();

    /// <summary>The factor of the discount: 0.8 means 20 % off, 1 means no discount.</summary>
    public static float GetDiscount(Msg.Consume data) =>
        IsCurrency(data.Type) && data.Para is [> 0 and var listPrice, var price, ..] ? (float)price / listPrice : 1;

    /// <summary>
    /// Removes the discount. This modifies the record, so rows of tables must be copied first. Other items than currencies are left
    /// unchanged, because their second number is the count.
    /// </summary>
    public static void ResetFee(Msg.Consume data)
    {
        if (data.Para.Count > 1 && IsCurrency(data.Type))
            data.Para[1] = data.Para[0];
    }

    public static uint GetPayShowPrice(Msg.ChargeData cd) => GetPayShowPrice(cd.Rmb);

    /// <summary>Converts a real-money price for display.</summary>
    public static uint GetPayShowPrice(uint rmb) =>
        GlobalConfig.Instance.PayCell is > 0 and < 50000 and var cell ? rmb / cell : rmb;

    internal static bool IsCurrency(Msg.ITEMTYPE type) => type is Msg.ITEMTYPE.Money or Msg.ITEMTYPE.Diamond
        or Msg.ITEMTYPE.SkinPiece or Msg.ITEMTYPE.SoulStone or Msg.ITEMTYPE.SoulCrystal;
}

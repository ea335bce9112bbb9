namespace Skirmish.Content;

// The Para of a price in a currency: the list price, then the current price where there is a discount.
public static partial class Util
{
    /// <summary>The current price and the list price; 0 for everything that is no currency.</summary>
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

    /// <summary>What the current price is of the list price: 0.8 for a fifth off, 1 without a discount.</summary>
    public static float GetDiscount(Msg.Consume data) =>
        IsCurrency(data.Type) && data.Para is [> 0 and var listPrice, var price, ..] ? (float)price / listPrice : 1;

    /// <summary>
    /// Ends the discount of this very record: rows of tables have to be copied first. What is no currency has its number there.
    /// </summary>
    public static void ResetFee(Msg.Consume data)
    {
        if (data.Para.Count > 1 && IsCurrency(data.Type))
            data.Para[1] = data.Para[0];
    }

    public static uint GetPayShowPrice(Msg.ChargeData cd) => GetPayShowPrice(cd.Rmb);

    /// <summary>A real-money price as players read it.</summary>
    public static uint GetPayShowPrice(uint rmb) =>
        GlobalConfig.Instance.PayCell is > 0 and < 50000 and var cell ? rmb / cell : rmb;

    internal static bool IsCurrency(Msg.ITEMTYPE type) => type is Msg.ITEMTYPE.Money or Msg.ITEMTYPE.Diamond
        or Msg.ITEMTYPE.SkinPiece or Msg.ITEMTYPE.SoulStone or Msg.ITEMTYPE.SoulCrystal;
}

namespace Skirmish.Content;

/// <summary>An item or an amount of a currency that players get, own or pay.</summary>
/// <param name="Id">0 for currencies.</param>
/// <param name="Count">0 for an item that the player already owned: the coins that follow it replace it.</param>
/// <param name="EndTime">In server time; 0 if permanent.</param>
public readonly record struct Item(Msg.ITEMTYPE Type, int Id, int Count, long EndTime = 0)
{
    public static Item Of(Msg.Award award)
    {
        var item = Read(award.Type, [.. award.Para, 0, 0, 0]);
        return Util.IsOwned(award) ? item with { Count = 0, EndTime = 0 } : item;
    }

    /// <summary>For a reduced price, the count is the reduced amount.</summary>
    public static Item Of(Msg.Consume cost)
    {
        var item = Read(cost.Type, [.. cost.Para, 0, 0, 0]);
        return Util.IsCurrency(cost.Type) ? item with { Count = (int)Util.GetFee(cost, out _) }
            : cost.Type == Msg.ITEMTYPE.DiscountTicket ? item with { Count = 1 }
            : item;
    }

    /// <summary>Total amount of a currency.</summary>
    public static int Sum(IEnumerable<Msg.Award> awards, Msg.ITEMTYPE currency) =>
        awards.Where(award => award.Type == currency).Sum(award => Of(award).Count);

    // Missing numbers are 0.
    private static Item Read(Msg.ITEMTYPE type, ReadOnlySpan<int> para) => type switch
    {
        Msg.ITEMTYPE.Money or Msg.ITEMTYPE.Diamond or Msg.ITEMTYPE.SkinPiece or Msg.ITEMTYPE.Ticket or Msg.ITEMTYPE.SoulStone
            or Msg.ITEMTYPE.LotteryTicket or Msg.ITEMTYPE.SoulCrystal or Msg.ITEMTYPE.Medal or Msg.ITEMTYPE.RandRoleTicket
            => new(type, 0, para[0]),
        Msg.ITEMTYPE.BattlestageHelicopter => new(type, 0, Math.Max(1, para[0])),
        Msg.ITEMTYPE.Role or Msg.ITEMTYPE.Skin or Msg.ITEMTYPE.GravestoneSkin or Msg.ITEMTYPE.GorlinSkin
            or Msg.ITEMTYPE.Expression or Msg.ITEMTYPE.Box => new(type, para[0], 1),
        Msg.ITEMTYPE.HeadPic or Msg.ITEMTYPE.HeadPicFrame => new(type, para[0], 1, para[1]),
        _ => new(type, para[0], para[1], para[2]),
    };
}

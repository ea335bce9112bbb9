namespace Skirmish.Lobby;

/// <summary>
/// An item in the player's bag: a trial card, an emote, a token of an activity, a coupon, or a pillow or moth, which are shown in place of
/// a defeated fighter.
/// </summary>
public class GoodsData(Msg.ITEMTYPE type, uint id, string name, string des)
{
    public Msg.ITEMTYPE Type => type;
    public uint Id => id;
    public string Name => name;
    public string Des => des;
    public uint Count { get; internal set; }

    /// <summary>Equipped for battles. Only pillows, moths and emotes can be equipped.</summary>
    public bool Used { get; internal set; }

    /// <summary>The item can no longer be used.</summary>
    public virtual bool IsExpired => false;

    /// <summary>Converts the item for views that display awards.</summary>
    public Msg.Award ToAward() => new() { Type = type, Para = { (int)id, (int)Count } };
}

/// <summary>A token that pays for exchanges in an activity, while that lasts.</summary>
public sealed class GoodsActExcItem(Msg.ActivityPropItem row) : GoodsData(Msg.ITEMTYPE.ActivityProp, row.Id, row.Name, row.Desc)
{
    public override bool IsExpired =>
        row.ExpiredTime != "" && Utility.ToDate(row.ExpiredTime) <= ServerClock.Instance.GetSvrDateTime();
}

/// <summary>A discount on one purchase. Coupons of the same kind are separate items, because they expire at different times.</summary>
public sealed class GoodsCoupon : GoodsData
{
    public GoodsCoupon(Msg.CouponData row, long failureTime) : base(Msg.ITEMTYPE.DiscountTicket, row.Id, row.Name, row.Desc)
    {
        (DiscountTicketType, Discount, FailureTime) = (row.Type, row.Discount, failureTime);
        Count = 1;
    }

    /// <summary>The kind of purchase that it can be used for.</summary>
    public Msg.DISCOUNT_TICKET_TYPE DiscountTicketType { get; }

    /// <summary>Factor for the price: 0.8 means a discount of 20 %.</summary>
    public double Discount { get; }

    /// <summary>Expiry in server time; 0 for never.</summary>
    public long FailureTime { get; }

    public override bool IsExpired => FailureTime != 0 && FailureTime <= ServerClock.Instance.GetSvrTime();
}

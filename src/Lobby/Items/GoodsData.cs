namespace Skirmish.Lobby;

/// <summary>
/// Something in the player's bag: a trial card, a pillow, a moth, an expression, a token of a festival or a coupon.
/// </summary>
public class GoodsData(Msg.ITEMTYPE type, uint id, string name, string des)
{
    public Msg.ITEMTYPE Type => type;
    public uint Id => id;
    public string Name => name;
    public string Des => des;
    public uint Count { get; internal set; }

    /// <summary>It is worn in battles. Trial cards and coupons never are.</summary>
    public bool Used { get; internal set; }

    /// <summary>It is of no use any more.</summary>
    public virtual bool IsExpired => false;

    /// <summary>For whoever shows all things alike.</summary>
    public Msg.Award ToAward() => new() { Type = type, Para = { (int)id, (int)Count } };
}

/// <summary>What festivals are paid with, as long as they last.</summary>
public sealed class GoodsActExcItem(Msg.ActivityPropItem row) : GoodsData(Msg.ITEMTYPE.ActivityProp, row.Id, row.Name, row.Desc)
{
    public override bool IsExpired =>
        row.ExpiredTime != "" && Utility.ToDate(row.ExpiredTime) <= ServerClock.Instance.GetSvrDateTime();
}

/// <summary>Makes one purchase cheaper. Two of a kind are two: they end at different times.</summary>
public sealed class GoodsCoupon : GoodsData
{
    public GoodsCoupon(Msg.CouponData row, long failureTime) : base(Msg.ITEMTYPE.DiscountTicket, row.Id, row.Name, row.Desc)
    {
        (DiscountTicketType, Discount, FailureTime) = (row.Type, row.Discount, failureTime);
        Count = 1;
    }

    /// <summary>What it can be used for.</summary>
    public Msg.DISCOUNT_TICKET_TYPE DiscountTicketType { get; }

    /// <summary>What is left of the price: 0.8 for a fifth off.</summary>
    public double Discount { get; }

    /// <summary>In server seconds; 0: never.</summary>
    public long FailureTime { get; }

    public override bool IsExpired => FailureTime != 0 && FailureTime <= ServerClock.Instance.GetSvrTime();
}

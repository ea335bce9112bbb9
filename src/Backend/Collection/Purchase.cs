namespace Skirmish.Backend;

/// <summary>Sells fighters and outfits. The player chooses the currency, and may use a coupon.</summary>
internal static class Purchase
{
    public static Msg.ShopData Offer(Msg.Role role) => new()
    {
        Consumes = { role.Consumes },
        NewProductBeginTime = role.NewProductBeginTime, NewProductEndTime = role.NewProductEndTime,
        OnSailBeginTime = role.OnSailBeginTime, OnSailEndTime = role.OnSailEndTime,
    };

    public static Msg.ShopData Offer(Msg.SkinData skin) => new()
    {
        Consumes = { skin.Consumes }, LimitBeginTime = skin.LimitBeginTime, LimitEndTime = skin.LimitEndTime,
        NewProductBeginTime = skin.NewProductBeginTime, NewProductEndTime = skin.NewProductEndTime,
        OnSailBeginTime = skin.OnSailBeginTime, OnSailEndTime = skin.OnSailEndTime,
    };

    public static Msg.ShopData Offer(Msg.PropData trick) => new()
    {
        Consumes = { trick.Consumes }, OnSailBeginTime = trick.OnSailBeginTime, OnSailEndTime = trick.OnSailEndTime,
    };

    /// <returns>The price for the reply. It does not include the coupon, for which the reply has a separate field.</returns>
    /// <param name="coupon">0 for none. Coupons are only valid for prices in diamonds.</param>
    public static Msg.Consume Pay(
        Player player, Msg.ShopData offer, Msg.ITEMTYPE currency, Msg.DISCOUNT_TICKET_TYPE couponType, uint coupon)
    {
        var now = player.Server.Calendar.Now;
        if (!Sales.IsOnSale(offer, now) || Sales.PricesOf(offer, now).Find(price => price.Type == currency) is not { } price)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        if (coupon != 0)
        {
            if (currency != Msg.ITEMTYPE.Diamond || Tables.GetCoupon(coupon) is not { } row || row.Type != couponType)
                throw new RequestRejectedException(Msg.RESULT.Fail);
            CheckCoupon(player, coupon);
            Util.GetFee(price, out var listPrice);
            price = new() { Type = currency, Para = { (int)Sales.WithCoupon(listPrice, row.Discount) } };
            player.Pay(price, new Msg.Consume { Type = Msg.ITEMTYPE.DiscountTicket, Para = { (int)coupon } });
            return price;
        }
        player.Pay(price);
        return price;
    }

    /// <summary>Rejects the request if the player has no valid coupon of this kind.</summary>
    internal static void CheckCoupon(Player player, uint coupon)
    {
        var endTimes = player.Login.Coupon.FirstOrDefault(group => group.Id == $"{coupon}")?.EndTimes;
        foreach (var end in endTimes?.Where(end => end != 0 && end <= player.Server.Now).ToList() ?? [])
            endTimes!.Remove(end);
        if (endTimes is not { Count: > 0 })
            throw new RequestRejectedException(Msg.RESULT.DiscountItcketExpired);
    }
}

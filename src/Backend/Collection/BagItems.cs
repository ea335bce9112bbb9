/*
 * Checks and applies requests about cosmetic items, activity tokens and battle tricks in a
 * player's bag. Dress and AssignTrick only arrange what the player owns, in DressList for
 * cosmetics and in one page per battle mode for tricks. BuyTokens and BuyTrick work out the price
 * on the server, take it with Pay and then hand out the items with Give. UseTrick takes a trick
 * out of the bag again.
 */
namespace Skirmish.Backend;

/// <summary>
/// Other items in a player's bag: cosmetic items (pillows, moths and emotes), tokens to exchange in activities, and tricks to use in
/// battles.
/// </summary>
public static class BagItems
{
    /// <summary>
    /// Players can wear several items of type Expression, but only one of any other type.
    /// </summary>
    private const int MaxExpressions = 8;
    private const int MaxTricks = 3;

    /// <summary>The request lists everything of this type that the player wants to wear.</summary>
    [RequestHandler(Msg.CSMsgID.ReqDressExpression)]
    public static Msg.CSRspDressExpression Dress(Player player, Msg.CSReqDressExpression request)
    {
        var max = request.Type == Msg.ITEMTYPE.Expression ? MaxExpressions : 1;
        // Rejects a type the player has no collection for, too many items, an item listed twice,
        // and items that are not owned. An empty list passes and takes everything off.
        if (player.Login.CommonExpression?.List.FirstOrDefault(collection => collection.Type == request.Type) is not { } owned
            || request.IdList.Count > max || request.IdList.Distinct().Count() < request.IdList.Count
            || request.IdList.Except(owned.ExpressionList).Any())
            throw new RequestRejectedException(Msg.RESULT.Fail);

        // The request is the complete new selection, so the old one is cleared and not merged.
        owned.DressList.Clear();
        owned.DressList.Add(request.IdList);
        return new() { Type = request.Type, IdList = { request.IdList } };
    }

    /// <summary>Sells the tokens that are missing for an exchange.</summary>
    [RequestHandler(Msg.CSMsgID.ReqBuyActivityProp)]
    public static Msg.CSRspBuyActProp BuyTokens(Player player, Msg.CSReqBuyActProp request)
    {
        var tokens = request.Props.Select(Item.Of).ToList();
        // Tokens have to be activity items in amounts from 1 to 999, and an empty request is
        // rejected. The lower bound matters because a negative count would turn the cost into a
        // gain.
        if (tokens.Count == 0 || tokens.Exists(token => token is not { Type: Msg.ITEMTYPE.ActivityProp, Count: > 0 and < 1000 }))
            throw new RequestRejectedException(Msg.RESULT.Fail);

        // Two kinds of token at 5 and 20 diamonds, bought 10 and 3 times, cost 50 + 60 = 110.
        // PriceOf rejects the whole purchase if one of them has no diamond price.
        var cost = tokens.Sum(token => PriceOf(token) * token.Count);
        var price = new Msg.Consume { Type = Msg.ITEMTYPE.Diamond, Para = { cost } };
        player.Pay(price);
        var awards = tokens.Select(token => new Msg.Award { Type = token.Type, Para = { token.Id, token.Count } });
        return new()
        {
            ActGroupId = request.ActGroupId, ActivityId = request.ActivityId, Props = { request.Props },
            ExchangeCount = Activities.Find(player.Login, request.ActGroupId, request.ActivityId)?.ExchangeCount ?? 0,
            Consumes = { price }, Awards = { player.Give(awards) },
        };
    }

    [RequestHandler(Msg.CSMsgID.ReqBuyProp)]
    public static Msg.CSRspBuyProp BuyTrick(Player player, Msg.CSReqBuyProp request)
    {
        if (request.Count is 0 or > 99 || Tables.GetPropData(request.PropId) is not { } row)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        // The price comes from the sales that apply at this moment and from the currency the
        // player chose. The fee for one piece is multiplied by the count, which is limited to 99.
        var unitPrice = Mall.PriceIn(Sales.PricesOf(Purchase.Offer(row), player.Server.Calendar.Now), request.Type);
        var price = new Msg.Consume { Type = request.Type, Para = { (int)(Util.GetFee(unitPrice, out _) * request.Count) } };
        player.Pay(price);
        player.Give(new Msg.Award { Type = Msg.ITEMTYPE.InternalProp, Para = { (int)request.PropId, (int)request.Count } });
        return new() { PropId = request.PropId, Count = request.Count, Consumes = { price } };
    }

    /// <summary>
    /// Puts an owned trick on the page of a battle mode, if the trick's table row allows that mode.
    /// It stays in the bag until UseTrick takes it.
    /// </summary>
    [RequestHandler(Msg.CSMsgID.ReqApplyProp)]
    public static Msg.CSRspApplyProp AssignTrick(Player player, Msg.CSReqApplyProp request)
    {
        var ownedCount = player.Login.Prop?.Items.GetValueOrDefault(request.PropId) ?? 0;
        if (ownedCount == 0 || Tables.GetPropData(request.PropId)?.Mode.Contains(request.Mode) != true)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        // A page is created when its mode is first used.
        if (player.Login.PropPages.FirstOrDefault(page => page.Mode == request.Mode) is not { } page)
            player.Login.PropPages.Add(page = new() { Mode = request.Mode });
        // Pages have no gaps. With one trick on the page, index 0 replaces it, index 1 adds
        // another and index 2 is rejected. A trick that is already on the page is rejected at any
        // index.
        if (request.Index > page.Ids.Count || request.Index >= MaxTricks || page.Ids.Contains(request.PropId))
            throw new RequestRejectedException(Msg.RESULT.Fail);
        if (request.Index == page.Ids.Count)
            page.Ids.Add(request.PropId);
        else
            page.Ids[(int)request.Index] = request.PropId;
        return new() { Mode = request.Mode, PropId = request.PropId, Index = request.Index };
    }

    /// <summary>
    /// Using a trick is a payment of one piece of it, so it goes through Pay like any other price.
    /// </summary>
    [RequestHandler(Msg.CSMsgID.ReqUseProp)]
    public static Msg.CSRspUseProp UseTrick(Player player, Msg.CSReqUseProp request)
    {
        player.Pay(new Msg.Consume { Type = Msg.ITEMTYPE.InternalProp, Para = { (int)request.PropId, 1 } });
        return new() { PropId = request.PropId };
    }

    /// <summary>
    /// Reads the diamond price from the token's table row, and rejects tokens that have no row or
    /// no such price.
    /// </summary>
    private static int PriceOf(Item token) =>
        Tables.GetActivityProp((uint)token.Id)?.Consumes.FirstOrDefault(price => price.Type == Msg.ITEMTYPE.Diamond)?.Para.FirstOrDefault()
        ?? throw new RequestRejectedException(Msg.RESULT.Fail);
}

namespace Skirmish.Home;

/// <summary>Other items in a player's bag: pillows, moths and expressions to wear, tokens of festivals, and tricks.</summary>
public static class Things
{
    private const int MostExpressions = 8;
    private const int MostTricks = 3;

    /// <summary>The request lists everything of this type that the player wants to wear.</summary>
    [Answer(Msg.CSMsgID.ReqDressExpression)]
    public static Msg.CSRspDressExpression Dress(Player player, Msg.CSReqDressExpression ask)
    {
        var most = ask.Type == Msg.ITEMTYPE.Expression ? MostExpressions : 1;
        if (player.Login.CommonExpression?.List.FirstOrDefault(part => part.Type == ask.Type) is not { } own
            || ask.IdList.Count > most || ask.IdList.Distinct().Count() < ask.IdList.Count || ask.IdList.Except(own.ExpressionList).Any())
            throw new Refusal(Msg.RESULT.Fail);

        own.DressList.Clear();
        own.DressList.Add(ask.IdList);
        return new() { Type = ask.Type, IdList = { ask.IdList } };
    }

    /// <summary>Sells the tokens that are missing for an exchange.</summary>
    [Answer(Msg.CSMsgID.ReqBuyActivityProp)]
    public static Msg.CSRspBuyActProp BuyTokens(Player player, Msg.CSReqBuyActProp ask)
    {
        var tokens = ask.Props.Select(Item.Of).ToList();
        if (tokens.Count == 0 || tokens.Exists(token => token is not { Type: Msg.ITEMTYPE.ActivityProp, Count: > 0 and < 1000 }))
            throw new Refusal(Msg.RESULT.Fail);

        var cost = tokens.Sum(token => PriceOf(token) * token.Count);
        var price = new Msg.Consume { Type = Msg.ITEMTYPE.Diamond, Para = { cost } };
        player.Pay(price);
        var awards = tokens.Select(token => new Msg.Award { Type = token.Type, Para = { token.Id, token.Count } });
        return new()
        {
            ActGroupId = ask.ActGroupId, ActivityId = ask.ActivityId, Props = { ask.Props },
            ExchangeCount = Activities.Find(player.Login, ask.ActGroupId, ask.ActivityId)?.ExchangeCount ?? 0,
            Consumes = { price }, Awards = { player.Give(awards) },
        };
    }

    [Answer(Msg.CSMsgID.ReqBuyProp)]
    public static Msg.CSRspBuyProp BuyTrick(Player player, Msg.CSReqBuyProp ask)
    {
        if (ask.Count is 0 or > 99)
            throw new Refusal(Msg.RESULT.Fail);

        var one = Mall.PriceIn(Tables.GetPropData(ask.PropId)?.Consumes, ask.Type);
        var price = new Msg.Consume { Type = ask.Type, Para = { (int)(Util.GetFee(one, out _) * ask.Count) } };
        player.Pay(price);
        player.Give(new Msg.Award { Type = Msg.ITEMTYPE.InternalProp, Para = { (int)ask.PropId, (int)ask.Count } });
        return new() { PropId = ask.PropId, Count = ask.Count, Consumes = { price } };
    }

    [Answer(Msg.CSMsgID.ReqApplyProp)]
    public static Msg.CSRspApplyProp TakeTrick(Player player, Msg.CSReqApplyProp ask)
    {
        var held = player.Login.Prop?.Items.GetValueOrDefault(ask.PropId) ?? 0;
        if (held == 0 || Tables.GetPropData(ask.PropId)?.Mode.Contains(ask.Mode) != true)
            throw new Refusal(Msg.RESULT.Fail);

        if (player.Login.PropPages.FirstOrDefault(page => page.Mode == ask.Mode) is not { } page)
            player.Login.PropPages.Add(page = new() { Mode = ask.Mode });
        if (ask.Index > page.Ids.Count || ask.Index >= MostTricks || page.Ids.Contains(ask.PropId))
            throw new Refusal(Msg.RESULT.Fail);
        if (ask.Index == page.Ids.Count)
            page.Ids.Add(ask.PropId);
        else
            page.Ids[(int)ask.Index] = ask.PropId;
        return new() { Mode = ask.Mode, PropId = ask.PropId, Index = ask.Index };
    }

    [Answer(Msg.CSMsgID.ReqUseProp)]
    public static Msg.CSRspUseProp UseTrick(Player player, Msg.CSReqUseProp ask)
    {
        player.Pay(new Msg.Consume { Type = Msg.ITEMTYPE.InternalProp, Para = { (int)ask.PropId, 1 } });
        return new() { PropId = ask.PropId };
    }

    private static int PriceOf(Item token) =>
        Tables.GetActivityProp((uint)token.Id)?.Consumes.FirstOrDefault(price => price.Type == Msg.ITEMTYPE.Diamond)?.Para.FirstOrDefault()
        ?? throw new Refusal(Msg.RESULT.Fail);
}

namespace Skirmish.Client;

public static class Payment
{
    /// <summary>
    /// Returns true if the player can pay. Otherwise offers to open the place where the missing currency can be earned or bought, or shows
    /// a message.
    /// </summary>
    public static bool IsCovered(params IEnumerable<Msg.Consume> prices)
    {
        if (prices.FirstOrDefault(price => !AwardConsumeHandler.CheckCanConsume(price, showTips: false)) is not { } unaffordable)
            return true;
        if (unaffordable.Type == Msg.ITEMTYPE.Money && UIPopupToken.OfferMoney(Missing(unaffordable)))
            return false;
        if (!UIPopupSkip.ShowPopupSkip(unaffordable.Type))
            AwardConsumeHandler.CheckCanConsume(unaffordable, showTips: true);
        return false;
    }

    private static uint Missing(Msg.Consume price) =>
        Util.GetFee(price, out _) - (uint)SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Money);
}

namespace Skirmish.Client;

public static class Payment
{
    /// <summary>Whether the player has enough. Otherwise he is led to where there is more, or told what is missing.</summary>
    public static bool IsCovered(params IEnumerable<Msg.Consume> prices)
    {
        if (prices.FirstOrDefault(price => !AwardConsumeHandler.CheckCanConsume(price, showTips: false)) is not { } lacking)
            return true;
        if (!UIPopupSkip.ShowPopupSkip(lacking.Type))
            AwardConsumeHandler.CheckCanConsume(lacking, showTips: true);
        return false;
    }
}

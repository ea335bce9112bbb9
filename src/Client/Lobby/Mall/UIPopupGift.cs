namespace Skirmish.Client;

/// <summary>What is in something.</summary>
public static class UIPopupGift
{
    public static void Show(IReadOnlyCollection<Msg.Award> awds, string title = "")
    {
        if (awds.Count > 0)
            UIHallShopConfirm.ShowGift(awds, title == "" ? Texts.Get("Gift_Title") : title);
    }
}

namespace Skirmish.Client;

/// <summary>Shows the contents of a package.</summary>
public static class UIPopupGift
{
    public static void Show(IReadOnlyCollection<Msg.Award> awds, string title = "")
    {
        if (awds.Count > 0)
            UIHallShopConfirm.ShowGift(awds, title == "" ? Texts.Get("Gift_Title") : title);
    }
}

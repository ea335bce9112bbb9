namespace Skirmish.Client;

/// <summary>Shows the offer for a new fighter and its new outfit.</summary>
public sealed class NewOfferAutoPopup : AutoPopup
{
    public override PopupOrder Order => PopupOrder.NewOffer;

    public override void Show()
    {
        if (ShopMgr.Instance.GetNewRoleSkinGiftData() is { } offer && TryMarkShown(offer.SID))
            UIPopupNewRoleSkin.Show(offer);
    }
}

namespace Skirmish.Client;

/// <summary>Shows the offer for a new fighter and its new outfit.</summary>
public sealed class NewOfferGreeting : HallGreeting
{
    public override Place Turn => Place.NewOffer;

    public override void Show()
    {
        if (ShopMgr.Instance.GetNewRoleSkinGiftData() is { } offer && TakeTurn(offer.SID))
            UIPopupNewRoleSkin.Show(offer);
    }
}

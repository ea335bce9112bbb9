namespace Skirmish.Client;

/// <summary>A new fighter with a new outfit introduces himself.</summary>
public sealed class NewOfferGreeting : HallGreeting
{
    public override Place Turn => Place.NewOffer;

    public override void Show()
    {
        if (ShopMgr.Instance.GetNewRoleSkinGiftData() is { } offer && TakeTurn(offer.SID))
            UIPopupNewRoleSkin.Show(offer);
    }
}

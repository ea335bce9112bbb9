namespace Skirmish.Client;

/// <summary>A new fighter with a new outfit introduces himself, once in a run of the program.</summary>
public sealed class NewOfferGreeting : HallGreeting
{
    private bool _shown;

    public override Place Turn => Place.NewOffer;

    public override void Show()
    {
        if (_shown || ShopMgr.Instance.GetNewRoleSkinGiftData() is not { } offer)
            return;
        _shown = true;
        UIPopupNewRoleSkin.Show(offer);
    }
}

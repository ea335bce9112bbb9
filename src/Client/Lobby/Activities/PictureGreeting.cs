namespace Skirmish.Client;

/// <summary>Pictures of what is going on, as soon as they have arrived.</summary>
public sealed class PictureGreeting : HallGreeting
{
    public override Place Turn => Place.Pictures;

    public override void Show()
    {
        if (UIPopupActPage.HasPagesNeedShow())
            UIPopupActPage.ShowPopup();
    }
}

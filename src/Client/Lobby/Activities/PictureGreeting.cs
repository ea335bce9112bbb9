namespace Skirmish.Client;

/// <summary>Opens the pictures of current activities as soon as they are downloaded.</summary>
public sealed class PictureGreeting : HallGreeting
{
    public override Place Turn => Place.Pictures;

    public override void Show()
    {
        if (UIPopupActPage.HasPagesNeedShow() && TakeTurn())
            UIPopupActPage.ShowPopup();
    }
}

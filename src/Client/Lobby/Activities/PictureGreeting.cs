namespace Skirmish.Client;

/// <summary>Shows the pictures of current activities, if they are downloaded.</summary>
public sealed class PictureGreeting : HallGreeting
{
    public override Place Turn => Place.Pictures;

    public override void Show()
    {
        if (UIPopupActPage.HasPagesNeedShow() && TakeTurn())
            UIPopupActPage.ShowPopup();
    }
}

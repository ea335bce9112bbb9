namespace Skirmish.Client;

/// <summary>Shows the pictures of current activities, if they are downloaded.</summary>
public sealed class PictureAutoPopup : AutoPopup
{
    public override PopupOrder Order => PopupOrder.Pictures;

    public override void Show()
    {
        if (UIPopupActPage.HasPagesNeedShow() && (UIPopupActPage.HasBegun || TryMarkShown()))
            UIPopupActPage.ShowPopup();
    }
}

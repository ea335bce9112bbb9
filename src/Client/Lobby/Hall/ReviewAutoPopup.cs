namespace Skirmish.Client;

public sealed class ReviewAutoPopup : AutoPopup
{
    public override PopupOrder Order => PopupOrder.Review;

    public override void Show()
    {
        if (UIHallEvaluate.ShouldShow())
            UIHallEvaluate.ShowPopup();
    }
}

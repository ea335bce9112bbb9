namespace Skirmish.Client;

public sealed class ReviewGreeting : HallGreeting
{
    public override Place Turn => Place.Review;

    public override void Show()
    {
        if (UIHallEvaluate.IsTime())
            UIHallEvaluate.ShowPopup();
    }
}

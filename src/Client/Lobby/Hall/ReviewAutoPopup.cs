namespace Skirmish.Client;

/// <summary>Asks the player to review the game.</summary>
public sealed class ReviewAutoPopup : AutoPopup
{
    public override PopupOrder Order => PopupOrder.Review;

    public override void Show()
    {
        if (UIHallEvaluate.ShouldShow())
            UIHallEvaluate.ShowPopup();
    }
}

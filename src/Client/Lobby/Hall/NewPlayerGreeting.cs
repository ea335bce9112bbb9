namespace Skirmish.Client;

/// <summary>Shows the activity for new players.</summary>
public sealed class NewPlayerGreeting : HallGreeting
{
    public override Place Turn => Place.NewPlayer;

    public override void Show()
    {
        if (ActivityMgr.Instance.CanShowSpcAct() && TakeTurn())
            UIHallSpcAct.ShowPopup();
    }
}

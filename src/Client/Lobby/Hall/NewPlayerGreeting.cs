namespace Skirmish.Client;

/// <summary>What the first weeks have for a newcomer.</summary>
public sealed class NewPlayerGreeting : HallGreeting
{
    public override Place Turn => Place.NewPlayer;

    public override void Show()
    {
        if (ActivityMgr.Instance.CanShowSpcAct() && TakeTurn())
            UIHallSpcAct.ShowPopup();
    }
}

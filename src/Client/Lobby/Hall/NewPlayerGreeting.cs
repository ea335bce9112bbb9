namespace Skirmish.Client;

/// <summary>What the first weeks have for a newcomer. Once while the program runs.</summary>
public sealed class NewPlayerGreeting : HallGreeting
{
    private bool _wasShown;

    public override Place Turn => Place.NewPlayer;

    public override void Show()
    {
        if (_wasShown || !ActivityMgr.Instance.CanShowSpcAct())
            return;
        _wasShown = true;
        UIHallSpcAct.ShowPopup();
    }
}

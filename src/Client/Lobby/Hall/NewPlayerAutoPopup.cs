namespace Skirmish.Client;

/// <summary>Shows the activity for new players.</summary>
public sealed class NewPlayerAutoPopup : AutoPopup
{
    public override PopupOrder Order => PopupOrder.NewPlayer;

    public override void Show()
    {
        if (ActivityMgr.Instance.CanShowSpcAct() && TryMarkShown())
            UIHallSpcAct.ShowPopup();
    }
}

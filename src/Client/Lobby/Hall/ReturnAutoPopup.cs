namespace Skirmish.Client;

/// <summary>Shows the awards for a returning player.</summary>
public sealed class ReturnAutoPopup : AutoPopup
{
    public override PopupOrder Order => PopupOrder.Return;

    public override void Show()
    {
        if (ReturnRewardsMgr.Instance.IsShowReturn(isMainEntrance: true) && TryMarkShown())
            UIHallReturnRewards.ShowPopup();
    }
}

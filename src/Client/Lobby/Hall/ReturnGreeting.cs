namespace Skirmish.Client;

/// <summary>Shows the awards for a returning player.</summary>
public sealed class ReturnGreeting : HallGreeting
{
    public override Place Turn => Place.Return;

    public override void Show()
    {
        if (ReturnRewardsMgr.Instance.IsShowReturn(isMainEntrance: true) && TakeTurn())
            UIHallReturnRewards.ShowPopup();
    }
}

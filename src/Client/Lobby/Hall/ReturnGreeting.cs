namespace Skirmish.Client;

/// <summary>What was kept for somebody who was away for long.</summary>
public sealed class ReturnGreeting : HallGreeting
{
    public override Place Turn => Place.Return;

    public override void Show()
    {
        if (ReturnRewardsMgr.Instance.IsShowReturn(isMainEntrance: true) && TakeTurn())
            UIHallReturnRewards.ShowPopup();
    }
}

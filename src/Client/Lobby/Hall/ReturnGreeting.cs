namespace Skirmish.Client;

/// <summary>What was kept for somebody who was away for long. Once while the program runs.</summary>
public sealed class ReturnGreeting : HallGreeting
{
    private bool _wasShown;

    public override Place Turn => Place.Return;

    public override void Show()
    {
        if (_wasShown || !ReturnRewardsMgr.Instance.IsShowReturn(isMainEntrance: true))
            return;
        _wasShown = true;
        UIHallReturnRewards.ShowPopup();
    }
}

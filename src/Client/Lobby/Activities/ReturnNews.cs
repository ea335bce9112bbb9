namespace Skirmish.Client;

/// <summary>Welcomes somebody who was away for long, once.</summary>
public sealed class ReturnNews : LobbyNews
{
    private static bool _isShown;

    public override void Listen() => SelfPlayerInfo.Instance.LoginCallback.Add(Welcome);

    private static void Welcome()
    {
        if (_isShown || !ReturnRewardsMgr.Instance.IsShowReturn(isMainEntrance: true))
            return;
        _isShown = true;
        UIHallReturnRewards.ShowPopup();
    }
}

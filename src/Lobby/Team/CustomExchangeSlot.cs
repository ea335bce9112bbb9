namespace Skirmish.Lobby;

/// <summary>Somebody would like to sit where somebody else sits.</summary>
/// <param name="reqTime">Server seconds.</param>
public sealed record CustomExchangeSlot(string requester, string holder, long reqTime)
{
    /// <summary>Whole seconds in which the other one may still answer.</summary>
    public int RemainTime => (int)ServerClock.Instance.GetSvrLeftTime(reqTime + HallTeamInfo.CustomChgSlotWaitTime);

    public bool ContainerUserId(string userId) => requester == userId || holder == userId;
}

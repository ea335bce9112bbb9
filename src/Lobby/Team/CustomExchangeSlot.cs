namespace Skirmish.Lobby;

/// <summary>A player's request to swap seats with another player.</summary>
/// <param name="reqTime">In server time.</param>
public sealed record CustomExchangeSlot(string requester, string holder, long reqTime)
{
    /// <summary>Seconds that the other player has left to answer.</summary>
    public int RemainTime => (int)ServerClock.Instance.GetSvrLeftTime(reqTime + HallTeamInfo.CustomChgSlotWaitTime);

    public bool ContainerUserId(string userId) => requester == userId || holder == userId;
}

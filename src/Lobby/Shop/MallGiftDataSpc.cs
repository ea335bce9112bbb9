namespace Skirmish.Lobby;

/// <summary>An offer that the server makes for a limited time after several lost battles.</summary>
public sealed class MallGiftDataSpc(Msg.ShopData sd) : MallGiftDataBase(sd)
{
    private long _validEndTime;
    private bool _valid;

    /// <param name="endTime">In server time.</param>
    public void SetValidEndTime(long endTime)
    {
        _validEndTime = endTime;
        ShowEnd = ServerClock.Instance.GetSvrDateTime(endTime);
    }

    public void SetState(bool bValid) => _valid = bValid;

    public long ShowRemainTime() => ServerClock.Instance.GetSvrLeftTime(_validEndTime);

    public override bool CanShow() => _valid && base.CanShow() && ShowRemainTime() > 0;
}

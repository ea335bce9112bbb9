namespace Skirmish.Lobby;

/// <summary>The wheel of fortune, which is available for a limited time. Each player can turn it a few times.</summary>
public sealed class WheelLotteryMgr : Manager<WheelLotteryMgr>
{
    public readonly Signal DataChangeDlg = new();

    private bool _canLotto;

    /// <summary>Why the wheel cannot be turned. Failure: it is not available at this time. NotLottery: no turns are left.</summary>
    public enum eWheelLotterErrorState { None, Failure, NotLottery }

    public uint WheelLotteryId { get; private set; }

    /// <summary>Number of turns that the player has left.</summary>
    public uint LotteryCount { get; private set; }

    public TimeSpan RemainTime => Sales.TimeOf(Common.WheelLotteryBeginTime, Common.WheelLotteryEndTime, Now).End - Now;

    private static Msg.CommonInfo Common => Tables.CommonCfgInfo;
    private static DateTime Now => ServerClock.Instance.GetSvrDateTime();

    public bool IsShowWheelLotery() => LotteryCount != 0 && _canLotto;

    public bool IsShowRedPoint() => IsShowWheelLotery();

    public eWheelLotterErrorState GetError() =>
        LotteryCount == 0 ? eWheelLotterErrorState.NotLottery
        : Sales.IsWithin(Common.WheelLotteryBeginTime, Common.WheelLotteryEndTime, Now) ? eWheelLotterErrorState.None
        : eWheelLotterErrorState.Failure;

    /// <summary>The award on each field; null for an empty one.</summary>
    public Msg.AwardPoolItem?[] GetAwards()
    {
        var fields = new Msg.AwardPoolItem?[LotteryRules.WheelFields];
        for (var i = 0; i < Math.Min(fields.Length, Tables.Wheel.Datas.Count); i++)
            fields[i] = Tables.Wheel.Datas[i];
        return fields;
    }

    public void ReqStartLottery(Action<Msg.CSRspWheelLottery?> callback) =>
        Server.Request(new Msg.CSReqWheelLottery { WheelLotteryId = WheelLotteryId }, callback);

    [AtLogin(LoginStep.WheelLottery)]
    private void OnLogin(Msg.CSRspLogin login) => (_canLotto, WheelLotteryId, LotteryCount) = (false, 0, 0);

    [OnMessage]
    private void OnRspWhellLottery(Msg.CSRspWheelLottery rsp)
    {
        WheelLotteryId = rsp.WheelLotteryId;
        if (LotteryCount > 0)
            LotteryCount--;
        DataChangeDlg.Raise();
    }

    [OnMessage]
    private void OnNtfWheelLottery(Msg.CSNtfWheelLottery wheel)
    {
        _canLotto = wheel.CanLotto;
        LotteryCount = (uint)Math.Max(0, (long)Common.WheelLotteryCount - wheel.AlreadyLottoCnt);
        WheelLotteryId = wheel.Id;
        DataChangeDlg.Raise();
    }
}

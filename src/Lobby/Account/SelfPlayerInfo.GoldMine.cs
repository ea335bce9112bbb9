namespace Skirmish.Lobby;

/// <content>Gold that gathers by itself. How fast depends on the player's dan, and on his VIP level.</content>
public sealed partial class SelfPlayerInfo
{
    private long _gmStartTime;
    private float _gmOnceTime = 1;

    /// <summary>The dan that it goes by.</summary>
    public uint GMDanLv
    {
        get;
        set
        {
            field = value;
            if (Tables.GetDan(value) is { MoneyAccumulateUnitMoney: > 0 } dan)
                _gmOnceTime = (float)dan.MoneyAccumulateUnitTime / dan.MoneyAccumulateUnitMoney;
        }
    }

    public uint GMVipLv
    {
        get;
        set
        {
            field = value;
            GMVipGain = (float)(VipMemberInfo.GetDataByLv(value)?.MoneyAccumulateCoefficient ?? 0);
        }
    }

    /// <summary>How much more it is for VIP players: 0.1 for a tenth.</summary>
    public float GMVipGain { get; private set; }

    public long GMStartTime { set => _gmStartTime = value; }

    /// <summary>Seconds until it is full.</summary>
    public static int GMMaxTime => (int)Tables.CommonCfgInfo.MoneyAccumulateMaxTime;

    /// <summary>Gold of an hour, without what VIP players get on top.</summary>
    public int GMHourCnt => (int)(3600 / _gmOnceTime);

    public int GetGMWorkTime() => Math.Clamp(GetSvrPassTime(_gmStartTime), 0, GMMaxTime);

    public int GetCurGMGoldCnt() => (int)(GetGMWorkTime() / _gmOnceTime * (GMVipGain + 1));

    /// <summary>It is full, and nothing more comes until it is emptied.</summary>
    public bool IsGMFree() => GetGMWorkTime() >= GMMaxTime;

    public void ReqGetGoldMine(Action<Msg.CSRspMoneyAccumulate?>? callback = null) =>
        Server.AskAndWait(new Msg.CSReqMoneyAccumulate(), callback);

    [OnMessage]
    private void RspGetGoldMine(Msg.CSRspMoneyAccumulate rsp) =>
        (GMDanLv, GMVipLv, GMStartTime) = (PlayerInfo.DanLv, PlayerInfo.VipLvl, GetSvrTime());

    [AtLogin(LoginStep.GoldMine)]
    private void FillGoldMine(Msg.CSRspLogin login)
    {
        var mine = login.MoneyAccumulate ?? new();
        (GMDanLv, GMVipLv, GMStartTime) = (mine.Cup, mine.VipLvl, mine.StartTime);
    }
}

namespace Skirmish.Lobby;

/// <content>The gold mine, which accumulates gold over time. Its rate depends on the player's league tier (dan) and VIP level.</content>
public sealed partial class SelfPlayerInfo
{
    private long _gmStartTime;

    /// <summary>The dan that determines the rate.</summary>
    public uint GMDanLv { get; set; }

    public uint GMVipLv { get; set; }

    public long GMStartTime { set => _gmStartTime = value; }

    /// <summary>Seconds until the mine is full.</summary>
    public static int GMMaxTime => (int)Tables.CommonCfgInfo.MoneyAccumulateMaxTime;

    /// <summary>Gold per hour, without the VIP bonus.</summary>
    public int GMHourCnt => GoldMineRules.GoldIn(3600, GMDanLv, vipLevel: 0);

    public int GetGMWorkTime() => Math.Clamp(ServerClock.Instance.GetSvrPassTime(_gmStartTime), 0, GMMaxTime);

    public int GetCurGMGoldCnt() => GoldMineRules.GoldIn(GetGMWorkTime(), GMDanLv, GMVipLv);

    /// <summary>True if the mine is full. It produces nothing until the player empties it.</summary>
    public bool IsGMFree() => GetGMWorkTime() >= GMMaxTime;

    public void ReqGetGoldMine(Action<Msg.CSRspMoneyAccumulate?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqMoneyAccumulate(), callback);

    [OnMessage]
    private void RspGetGoldMine(Msg.CSRspMoneyAccumulate rsp) =>
        (GMDanLv, GMVipLv, GMStartTime) = (PlayerInfo.DanLv, PlayerInfo.VipLvl, ServerClock.Instance.GetSvrTime());

    [AtLogin(LoginStep.GoldMine)]
    private void FillGoldMine(Msg.CSRspLogin login)
    {
        var mine = login.MoneyAccumulate ?? new();
        (GMDanLv, GMVipLv, GMStartTime) = (mine.Cup, mine.VipLvl, mine.StartTime);
    }
}

namespace Skirmish.Lobby;

/// <content>Gold that gathers by itself. How fast depends on the player's dan, and on his VIP level.</content>
public sealed partial class SelfPlayerInfo
{
    private long _gmStartTime;

    /// <summary>The dan that it goes by.</summary>
    public uint GMDanLv { get; set; }

    public uint GMVipLv { get; set; }

    public long GMStartTime { set => _gmStartTime = value; }

    /// <summary>Seconds until it is full.</summary>
    public static int GMMaxTime => (int)Tables.CommonCfgInfo.MoneyAccumulateMaxTime;

    /// <summary>Gold of an hour, without what VIP players get on top.</summary>
    public int GMHourCnt => GoldMineRules.GoldIn(3600, GMDanLv, vipLevel: 0);

    public int GetGMWorkTime() => Math.Clamp(ServerClock.Instance.GetSvrPassTime(_gmStartTime), 0, GMMaxTime);

    public int GetCurGMGoldCnt() => GoldMineRules.GoldIn(GetGMWorkTime(), GMDanLv, GMVipLv);

    /// <summary>It is full, and nothing more comes until it is emptied.</summary>
    public bool IsGMFree() => GetGMWorkTime() >= GMMaxTime;

    public void ReqGetGoldMine(Action<Msg.CSRspMoneyAccumulate?>? callback = null) =>
        Server.AskAndWait(new Msg.CSReqMoneyAccumulate(), callback);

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

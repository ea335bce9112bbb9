namespace Skirmish.Lobby;

/// <summary>Sharing the game and inviting friends, and the awards for both.</summary>
public sealed class ShareMgr : Manager<ShareMgr>
{
    public readonly Signal InviteDataChgDlg = new();
    public readonly Signal ShareDataChgDlg = new();

    /// <summary>Number of awards for sharing that the player got today.</summary>
    public uint CurAwdDayCnt { get; private set; }
    public uint CurAwdWeekCnt { get; private set; }
    public uint TotalGoldAwdCnt { get; private set; }

    /// <summary>The player's invitation code for new players.</summary>
    public string InviteCode { get; private set; } = "";
    public uint InviteTotalCnt { get; private set; }
    public uint InviteWeekCnt { get; private set; }

    public static uint MaxAwdDayCnt => Tables.CommonCfgInfo.ShareDayCountLimit;
    public static uint MaxAwdWeekCnt => Tables.CommonCfgInfo.ShareWeekCountLimit;
    public static uint MaxInviteWeekCnt => Tables.CommonCfgInfo.InviteCountWeekLimit;

    public bool CanGetShareAward => CurAwdDayCnt < MaxAwdDayCnt && CurAwdWeekCnt < MaxAwdWeekCnt;

    /// <summary>
    /// Reports that the player has shared something, for which the server may give an award. Repeated if there is no reply.
    /// </summary>
    /// <param name="done">Called once, after the first attempt.</param>
    public void ReqShareSuccess(Msg.SHAREDETAILTYPE detailType, Action? done = null, int maxAttempts = 4)
    {
        var isRefused = false;
        Server.Request(
            new Msg.CSReqShare { DetailType = detailType },
            success =>
            {
                done?.Invoke();
                if (!success && !isRefused && maxAttempts > 1)
                    ReqShareSuccess(detailType, done: null, maxAttempts - 1);
            },
            refused: _ =>
            {
                isRefused = true;
                return null;
            });
    }

    [AtLogin(LoginStep.Sharing)]
    private void InitDataByLogin(Msg.CSRspLogin login)
    {
        var share = login.Share ?? new();
        (CurAwdDayCnt, CurAwdWeekCnt, TotalGoldAwdCnt) = (share.TodayCount, share.WeekCount, share.Money);
        (InviteCode, InviteTotalCnt, InviteWeekCnt) = (login.Base?.InviteCode ?? "", 0, 0);
        Util.OwnCode = InviteCode;
        ShareDataChgDlg.Raise();
    }

    [OnMessage]
    private void RspShareSuccess(Msg.CSRspShare rsp)
    {
        if (rsp.Awards.Count == 0)
            return;
        CurAwdDayCnt++;
        CurAwdWeekCnt++;
        TotalGoldAwdCnt += (uint)Item.Sum(rsp.Awards, Msg.ITEMTYPE.Money);
        ShareDataChgDlg.Raise();
    }

    [OnMessage]
    private void NtfInviteInfo(Msg.CSNtfInviteInfo invites)
    {
        (InviteTotalCnt, InviteWeekCnt) = (invites.InviteInfo.AwardCount, invites.InviteInfo.WeekAwardCount);
        InviteDataChgDlg.Raise();
    }

    [OnMessage]
    private void NtfSharePassDay(Msg.CSNtfPassDayBody day)
    {
        CurAwdDayCnt = 0;
        ShareDataChgDlg.Raise();
    }

    [OnMessage]
    private void NtfPassWeek(Msg.CSNtfPassWeekBody week)
    {
        (CurAwdWeekCnt, InviteWeekCnt) = (0, 0);
        ShareDataChgDlg.Raise();
        InviteDataChgDlg.Raise();
    }
}

namespace Skirmish.Lobby;

/// <summary>What the player tells others of the town, and what he gets for it.</summary>
public sealed class ShareMgr : Manager<ShareMgr>
{
    public readonly Signal InviteDataChgDlg = new();
    public readonly Signal ShareDataChgDlg = new();

    /// <summary>How often he was thanked for telling.</summary>
    public uint CurAwdDayCnt { get; private set; }
    public uint CurAwdWeekCnt { get; private set; }
    public uint TotalGoldAwdCnt { get; private set; }

    /// <summary>For friends who come for the first time.</summary>
    public string InviteCode { get; private set; } = "";
    public uint InviteTotalCnt { get; private set; }
    public uint InviteWeekCnt { get; private set; }

    public static uint MaxAwdDayCnt => Tables.CommonCfgInfo.ShareDayCountLimit;
    public static uint MaxAwdWeekCnt => Tables.CommonCfgInfo.ShareWeekCountLimit;
    public static uint MaxInviteWeekCnt => Tables.CommonCfgInfo.InviteCountWeekLimit;

    public bool CanGetShareAward => CurAwdDayCnt < MaxAwdDayCnt && CurAwdWeekCnt < MaxAwdWeekCnt;

    /// <summary>He has told others, and the server may thank him. It is told again as long as no answer comes.</summary>
    /// <param name="done">Told once: the thanks are here, or won't come soon.</param>
    public void ReqShareSuccess(Msg.SHAREDETAILTYPE what, Action? done = null, int tries = 4)
    {
        var isRefused = false;
        Server.Ask(
            new Msg.CSReqShare { DetailType = what },
            success =>
            {
                done?.Invoke();
                if (!success && !isRefused && tries > 1)
                    ReqShareSuccess(what, done: null, tries - 1);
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

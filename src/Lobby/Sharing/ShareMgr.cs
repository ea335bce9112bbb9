namespace Skirmish.Lobby;

/// <summary>Sharing the game and inviting friends, and the awards for both.</summary>
public sealed class ShareMgr : Manager<ShareMgr>
{
    public readonly Signal InviteDataChgDlg = new();
    public readonly Signal ShareDataChgDlg = new();

    // What the platform is sharing now.
    private Msg.SHAREDETAILTYPE _sharedType;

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

    /// <summary>The address of the game's web page. Empty if there is none.</summary>
    public static string ShareUrl => GlobalConfig.Instance.GetDownloadChannelConfig().ShareUrl;

    public bool CanGetShareAward => CurAwdDayCnt < MaxAwdDayCnt && CurAwdWeekCnt < MaxAwdWeekCnt;

    public override void Initialize()
    {
        base.Initialize();
        AccountPayBridge.Instance.ShareCallback.Add(OnExtShareResult);
    }

    /// <summary>Shares a text or a picture through the platform. Returns false if the platform does not do that.</summary>
    public bool TryShare(Msg.SHAREDETAILTYPE detailType, string content, string imagePath = "")
    {
        _sharedType = detailType;
        return AccountPayBridge.Instance.DoShare(platform: "", content, ShareUrl, imagePath);
    }

    /// <summary>
    /// Reports that the player has shared something, for which the server may give an award. Repeated if there is no reply.
    /// </summary>
    /// <param name="done">Called once, after the first attempt.</param>
    /// <param name="network">The social network, if the platform has shared it.</param>
    public void ReqShareSuccess(
        Msg.SHAREDETAILTYPE detailType, Action? done = null, Msg.SHARETYPE network = Msg.SHARETYPE.Null, int maxAttempts = 4)
    {
        var isRefused = false;
        Server.Request(
            new Msg.CSReqShare { Type = network, DetailType = detailType },
            success =>
            {
                done?.Invoke();
                if (!success && !isRefused && maxAttempts > 1)
                    ReqShareSuccess(detailType, done: null, network, maxAttempts - 1);
            },
            refused: _ =>
            {
                isRefused = true;
                return null;
            });
    }

    private void OnExtShareResult((string Platform, int Result) share)
    {
        if (share.Result == 0)
            ReqShareSuccess(_sharedType, () => LobbyHost.Ui.Tip(Texts.Get("Share_Success")), NetworkOf(share.Platform));
        else if (share.Result != AccountPayBridge.ShareCancelled)
            LobbyHost.Ui.Tip(Texts.Get("Share_Failed"));
    }

    private static Msg.SHARETYPE NetworkOf(string platform) => platform switch
    {
        // These have no names in the protocol.
        "Facebook" => (Msg.SHARETYPE)10,
        "Twitter" => (Msg.SHARETYPE)11,
        "Line" => (Msg.SHARETYPE)42,
        _ => Enum.TryParse(platform, ignoreCase: true, out Msg.SHARETYPE network) ? network : Msg.SHARETYPE.Null,
    };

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

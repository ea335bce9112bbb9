using System.Globalization;

namespace Skirmish.Lobby;

/// <content>Notifications about what other players did. This machine stores which of them have been read.</content>
public sealed partial class MomentsMgr
{
    private const string KeyLogin = "_m_notice_logined_";
    private const string KeyRead = "_m_notice_read_";

    // In seconds. On a new machine, older notifications count as read.
    private const long MaxUnreadAge = 86_400;

    public readonly Signal NoticeDataChgDlg = new();

    // Newest first.
    private readonly List<MomentsNotice> _notices = [];

    public static uint NoticeMaxCnt => Tables.CommonCfgInfo.CircleNoticeMaxCount;

    public List<MomentsNotice> GetMomentsNotices(Msg.CIRCLENOTICE_TYPE tp) => _notices.FindAll(notice => notice.Type == tp);

    /// <summary>While the noticeboard is closed, only new followers are counted.</summary>
    public int GetNoticeUnreadCnt(Msg.CIRCLENOTICE_TYPE tp) => TagOpened || tp == Msg.CIRCLENOTICE_TYPE.Follow
        ? _notices.Count(notice => notice.Type == tp && !notice.IsRead)
        : 0;

    public int GetNoticeUnreadCnt() => Enum.GetValues<Msg.CIRCLENOTICE_TYPE>().Sum(GetNoticeUnreadCnt);

    public void SetNoticeRead(MomentsNotice notice)
    {
        if (notice.IsRead)
            return;
        notice.IsRead = true;
        SaveNoticeRead();
        NoticeDataChgDlg.Raise();
    }

    public void ReqDeleteNotice(uint noticeId) => Server.RequestAndWait(new Msg.CSReqRemoveCircleNotice { Id = noticeId });

    private void InitNotices(Msg.CSDTCircle circle, long now)
    {
        var isFirst = AccountProfile.GetProfileInt(KeyLogin, 0) != 1;
        var read = AccountProfile.GetProfileString(KeyRead, "").Split(',');
        _notices.Clear();
        foreach (var data in circle.CircleNotices.OrderBy(data => data.Ts))
        {
            var wasRead = read.Contains(data.Id.ToString(CultureInfo.InvariantCulture));
            Add(new(data) { IsRead = wasRead || (isFirst && now - data.Ts > MaxUnreadAge) });
        }
        AccountProfile.SetProfileInt(KeyLogin, 1);
        SaveNoticeRead();
        NoticeDataChgDlg.Raise();
    }

    private void Add(MomentsNotice notice)
    {
        _notices.Insert(0, notice);
        if (GetMomentsNotices(notice.Type) is var sameType && sameType.Count > NoticeMaxCnt)
            _notices.Remove(sameType[^1]);
    }

    private void SaveNoticeRead()
    {
        var read = _notices.Where(notice => notice.IsRead).Select(notice => notice.ID.ToString(CultureInfo.InvariantCulture) + ",");
        AccountProfile.SetProfileString(KeyRead, string.Concat(read));
        AccountProfile.Save();
    }

    [OnMessage]
    private void NtfNotice(Msg.CSNTFCircleNotice ntf)
    {
        Add(new(ntf.Notice ?? new()));
        NoticeDataChgDlg.Raise();
    }

    [OnMessage]
    private void RspDeleteNotice(Msg.CSRspRemoveCircleNotice rsp)
    {
        if (_notices.RemoveAll(notice => notice.ID == rsp.Id) == 0)
            return;
        SaveNoticeRead();
        NoticeDataChgDlg.Raise();
    }
}

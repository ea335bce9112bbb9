namespace Skirmish.Lobby;

/// <summary>The news entries from the server, and which of them the player has read.</summary>
public sealed class NoticeManager : Manager<NoticeManager>
{
    public readonly Signal DataChgDlg = new();

    public List<NoticeData> Notices { get; } = [];

    public bool HasNotice => Notices.Count > 0;

    /// <summary>The screen with the news has been opened automatically since the login.</summary>
    public bool EverShowNotice { get; set; }

    public int UnreadCnt => Notices.Count(notice => !IsRead(notice));

    public void NotifyDataChange() => DataChgDlg.Raise();

    public static bool IsRead(NoticeData notice) => AccountProfile.GetProfileInt(KeyOf(notice), 0) != 0;

    public void SetRead(NoticeData notice)
    {
        if (IsRead(notice))
            return;
        AccountProfile.SetProfileInt(KeyOf(notice), 1);
        AccountProfile.Save();
        DataChgDlg.Raise();
    }

    private static string KeyOf(NoticeData notice) => $"_notice_read_{notice.Id}";

    [AtLogin(LoginStep.Notices)]
    private void InitLoginNotice(Msg.CSRspLogin login)
    {
        Notices.Clear();
        Notices.AddRange((login.Notice?.Data ?? []).Select(notice => new NoticeData(notice)));
        DataChgDlg.Raise();
    }
}

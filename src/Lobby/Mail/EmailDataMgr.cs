namespace Skirmish.Lobby;

/// <summary>The player's mails. The server sends all of them after each login, and new ones at any time.</summary>
public sealed class EmailDataMgr : Manager<EmailDataMgr>
{
    public readonly Signal DataChangeDlg = new();

    private readonly Dictionary<eEmailType, List<EmailData>> _emailDic = new() { [eEmailType.System] = [] };

    public void NotifyDataChange() => DataChangeDlg.Raise();

    public void ClearData()
    {
        foreach (var list in _emailDic.Values)
            list.Clear();
    }

    public void UpdateEmailData(IEnumerable<Msg.CSDTMail> mails, eEmailType tp, bool tagNew)
    {
        foreach (var mail in mails)
            UpdateEmailData(mail, tp, tagNew);
    }

    /// <param name="tagNew">Mails that are not known yet count as new until the player reads them.</param>
    public void UpdateEmailData(Msg.CSDTMail mail, eEmailType tp, bool tagNew)
    {
        var list = _emailDic[tp];
        var email = list.Find(data => data.ID == mail.Id);
        if (email == null)
            list.Add(email = new(mail.Id, tp));
        else
            tagNew = false;
        email.Fill(mail, tagNew);
    }

    /// <summary>Unread mails first, then the newest.</summary>
    public List<EmailData> GetEmailList(eEmailType tp)
    {
        var list = _emailDic[tp];
        list.Sort((a, b) => (a.MarkRead, b.Time, b.ID).CompareTo((b.MarkRead, a.Time, a.ID)));
        return list;
    }

    public EmailData? GetEmailDataById(ulong emailId) =>
        _emailDic.Values.SelectMany(list => list).FirstOrDefault(mail => mail.ID == emailId);

    public bool HasUnreadEmail()
    {
        foreach (var list in _emailDic.Values)
            if (list.Exists(mail => !mail.MarkRead))
                return true;
        return false;
    }

    /// <summary>Marks the mail as read without waiting for the server.</summary>
    public void ReqReadEmail(EmailData mail)
    {
        if (mail.MarkRead)
            return;
        mail.MarkRead = true;
        DataChangeDlg.Raise();
        Server.Report(new Msg.CSReqReadMail { Id = mail.ID });
    }

    public void ReqGetEmailAward(uint emailId, Action<bool>? done = null) =>
        Server.RequestAndWait(new Msg.CSReqGetMailAward { Id = emailId }, done);

    /// <summary>Collects the awards of the first mail that has any. Returns false if there is none.</summary>
    public bool ReqCanGetEmailAward(Action<bool>? done = null)
    {
        if (GetEmailList(eEmailType.System).Find(mail => mail.CanGet) is not { } mail)
            return false;
        ReqGetEmailAward(mail.ID, done);
        return true;
    }

    [AtLogin(LoginStep.Reset)]
    private void ClearAtLogin(Msg.CSRspLogin login) => ClearData();

    [OnMessage]
    private void OnNtfNewEmail(Msg.CSNtfBody ntf)
    {
        if (ntf.Mails.Count == 0)
            return;
        UpdateEmailData(ntf.Mails, eEmailType.System, tagNew: true);
        DataChangeDlg.Raise();
    }

    [OnMessage]
    private void OnGetEmailAward(Msg.CSRspGetMailAward rsp)
    {
        GetEmailDataById(rsp.Id)?.IsGot = true;
        DataChangeDlg.Raise();
    }
}

namespace Skirmish.Backend;

/// <summary>Mails to players, which may contain awards.</summary>
public static class Mail
{
    // Mails that were read, and have no unclaimed awards, are deleted after this time.
    private const long MaxAgeSeconds = 30 * Calendar.SecondsPerDay;

    /// <summary>Players who are offline get the mail at their next login.</summary>
    public static void Send(GameServer server, Account account, string title, string content, params IEnumerable<Msg.Award> awards)
    {
        var mail = new Msg.CSDTMail
        {
            Id = account.Mails.Select(other => other.Id).DefaultIfEmpty().Max() + 1,
            Title = title,
            Content = content,
            Awards = { awards },
            Ts = server.Now,
        };
        account.Mails.Add(mail);
        server.Find(account.Login.Id)?.Push(Pack(mail));
    }

    /// <summary>Deletes old mails. Neighbours also write to new players on certain days.</summary>
    public static void BeginDay(GameServer server, Account account)
    {
        foreach (var mail in account.Mails.Where(mail => CanBeDeleted(mail) && server.Now - mail.Ts > MaxAgeSeconds).ToList())
            account.Mails.Remove(mail);
        foreach (var letter in TownPaper.Instance.Letters.Where(letter => letter.Day == account.Login.LoginDays))
            Send(server, account, letter.Title, letter.Content, letter.Gifts.Select(ToAward));
    }

    /// <summary>Sends all mails to the player. Called at login.</summary>
    public static void Deliver(Player player)
    {
        if (player.Account.Mails.Count > 0)
            player.Push(Pack(player.Account.Mails));
    }

    [RequestHandler(Msg.CSMsgID.ReqReadMail)]
    public static Msg.CSRspReadMail Read(Player player, Msg.CSReqReadMail request)
    {
        Find(player, request.Id).IsRead = true;
        return new() { Id = request.Id };
    }

    [RequestHandler(Msg.CSMsgID.ReqGetMailAward)]
    public static Msg.CSRspGetMailAward Open(Player player, Msg.CSReqGetMailAward request)
    {
        var mail = Find(player, request.Id);
        if (mail.IsGetAward || mail.Awards.Count == 0)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        (mail.IsRead, mail.IsGetAward) = (true, true);
        return new() { Id = request.Id, Awards = { player.Give(mail.Awards) } };
    }

    private static Msg.CSDTMail Find(Player player, uint id) =>
        player.Account.Mails.FirstOrDefault(mail => mail.Id == id) ?? throw new RequestRejectedException(Msg.RESULT.Fail);

    private static bool CanBeDeleted(Msg.CSDTMail mail) => mail.IsRead && (mail.IsGetAward || mail.Awards.Count == 0);

    private static Msg.Award ToAward(MailAward award) => new() { Type = award.Type, Para = { award.Para } };

    // This notification is a list of mails. All others are messages of their own.
    private static CSTcpMsg Pack(params IEnumerable<Msg.CSDTMail> mails) =>
        new() { Head = { MsgId = Msg.CSMsgID.NtfMails }, Ntf = { Mails = { mails } } };
}

namespace Skirmish.Lobby.Tests;

public class MailTests : LobbyTest
{
    private static EmailDataMgr Mails => EmailDataMgr.Instance;

    private static string Listed => string.Join(", ", Mails.GetEmailList(eEmailType.System)
        .Select(mail => $"{mail.Title}{(mail.IsNewMail ? " new" : "")}{(mail.MarkRead ? " read" : "")}{(mail.CanGet ? " full" : "")}"));

    [Fact]
    public void Unread_letters_come_first_and_duplicates_are_merged()
    {
        Deliver(Letter(1, "Soup", 10, money: 5), Letter(2, "Key", 30, isRead: true), Letter(3, "Buns", 20));
        Assert.Equal("Buns new, Soup new full, Key read", Listed);
        Deliver(Letter(1, "Stew", 40));
        Assert.Equal("Stew, Buns new, Key read", Listed);
        Login(Account());
        Assert.Equal("", Listed);
    }

    [Fact]
    public void Attachments_are_claimed_one_letter_at_a_time()
    {
        Deliver(Letter(1, "Soup", 20, money: 5), Letter(2, "Key", 10, money: 7));
        var money = Self.GetAttrValue(PlayerAttrType.Money);
        Assert.True(Mails.ReqCanGetEmailAward());
        Receive(new Msg.CSRspGetMailAward { Id = 1, Awards = { Money(5) } });
        Assert.Equal(money + 5, Self.GetAttrValue(PlayerAttrType.Money));
        Assert.True(Mails.ReqCanGetEmailAward());
        Receive(new Msg.CSRspGetMailAward { Id = 2 }, Msg.RESULT.Fail);
        Assert.True(Mails.GetEmailDataById(2)!.CanGet);
        Assert.Equal([1u, 2u], Requests.OfType<Msg.CSReqGetMailAward>().Select(request => request.Id));
    }

    [Theory]
    [InlineData(-5, 0)]
    [InlineData(47, 1)]
    public void The_age_of_a_letter_is_shown_in_whole_days(int hours, int days)
    {
        Deliver(Letter(1, "Soup", (int)ServerClock.Instance.GetSvrTime() - hours * 3600));
        Assert.Equal(days, Mails.GetEmailDataById(1)!.PassDay);
    }

    private static Msg.Award Money(int count) => new() { Type = Msg.ITEMTYPE.Money, Para = { count } };

    private static Msg.CSDTMail Letter(uint id, string title, int time, int money = 0, bool isRead = false) =>
        new() { Id = id, Title = title, Ts = time, IsRead = isRead, Awards = { money > 0 ? [Money(money)] : Array.Empty<Msg.Award>() } };

    private static void Deliver(params Msg.CSDTMail[] mails)
    {
        var msg = new CSTcpMsg();
        msg.Head.MsgId = Msg.CSMsgID.NtfMails;
        msg.Ntf.Mails.AddRange(mails);
        Server.Receive(msg);
    }
}

namespace Skirmish.Backend.Tests;

public sealed class PostTests : IDisposable
{
    private readonly TestHost _host = new();

    private Account Pip => _host.Server.Store.Get<Account>("pip");

    [Fact]
    public void New_players_receive_letters_whose_attachments_can_be_claimed_once()
    {
        var pip = _host.LogIn("pip");
        var (mail, money) = (Pip.Mails.First(mail => mail.Awards.Count > 0), Pip.Login.Base.Money);
        Assert.Equal(mail.Awards, Take(mail.Id).GetMailAward.Awards);
        Assert.NotEqual(Msg.RESULT.Success, Take(mail.Id).ErrCode);
        Assert.NotEqual(Msg.RESULT.Success, Take(999).ErrCode);
        Assert.Equal(money + (uint)mail.Awards[0].Para[0], Pip.Login.Base.Money);

        Msg.CSRspBody Take(uint id) => _host.Request(pip, new Msg.CSReqGetMailAward { Id = id });
    }

    [Fact]
    public void Read_letters_without_attachments_are_deleted_after_a_month()
    {
        _host.LogIn("pip").Leave();
        var expected = Pip.Mails.Where(mail => mail.Awards.Count > 0).Select(mail => mail.Title).ToList();
        foreach (var mail in Pip.Mails)
            mail.IsRead = true;
        _host.Server.ClockOffset += 31 * 24 * 60 * 60;
        _host.LogIn("pip");
        Assert.Equal(expected, Pip.Mails.Where(mail => mail.IsRead).Select(mail => mail.Title));
    }

    [Fact]
    public void Each_friend_can_give_one_piece_of_a_requested_charm()
    {
        var (pip, wick) = (_host.LogIn("pip"), _host.LogIn("wick"));
        foreach (var name in new[] { "pip", "wick" })
            Purse.Give(_host.Server.Store.Get<Account>(name).Login, new Msg.Award { Type = Msg.ITEMTYPE.Crystal, Para = { 1, 5 } });
        Assert.NotEqual(Msg.RESULT.Success, Give().ErrCode);
        _host.Request(pip, new Msg.CSReqRequestCrystal { CrystalId = 1, Count = 9 });
        var before = PiecesOf("pip");
        Assert.Equal(Msg.RESULT.Success, Give().ErrCode);
        Assert.Equal((before + 1, 4u), (PiecesOf("pip"), PiecesOf("wick")));
        Assert.NotEqual(Msg.RESULT.Success, Give().ErrCode);
        Assert.Equal(4u, PiecesOf("wick"));

        Msg.CSRspBody Give() => _host.Request(wick, new Msg.CSReqDonateCrystal { Donor = "pip", CrystalId = 1 });
        uint PiecesOf(string name) => _host.Server.Store.Get<Account>(name).Login.CrystalList.Items.First(item => item.Id == 1).Count;
    }

    public void Dispose() => _host.Dispose();
}

namespace Skirmish.Home.Tests;

public sealed class PostTests : IDisposable
{
    private readonly House _house = new();

    private Account Pip => _house.Home.Store.Get<Account>("pip");

    [Fact]
    public void A_newcomer_finds_letters_and_what_is_in_them_can_be_taken_once()
    {
        var pip = _house.Enter("pip");
        var (letter, money) = (Pip.Mails.First(mail => mail.Awards.Count > 0), Pip.Login.Base.Money);
        Assert.Equal(letter.Awards, Take(letter.Id).GetMailAward.Awards);
        Assert.NotEqual(Msg.RESULT.Success, Take(letter.Id).ErrCode);
        Assert.NotEqual(Msg.RESULT.Success, Take(999).ErrCode);
        Assert.Equal(money + (uint)letter.Awards[0].Para[0], Pip.Login.Base.Money);

        Msg.CSRspBody Take(uint id) => _house.Ask(pip, Msg.CSMsgID.ReqGetMailAward, new() { GetMailAward = new() { Id = id } });
    }

    [Fact]
    public void What_was_read_and_emptied_goes_after_a_month_and_the_rest_stays()
    {
        _house.Enter("pip").Leave();
        var kept = Pip.Mails.Where(mail => mail.Awards.Count > 0).Select(mail => mail.Title).ToList();
        foreach (var mail in Pip.Mails)
            mail.IsRead = true;
        _house.Home.Ahead += 31 * 24 * 60 * 60;
        _house.Enter("pip");
        Assert.Equal(kept, Pip.Mails.Where(mail => mail.IsRead).Select(mail => mail.Title));
    }

    public void Dispose() => _house.Dispose();
}

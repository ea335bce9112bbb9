using Skirmish.Transport;

namespace Skirmish.Home.Tests;

public sealed class PostTests : IDisposable
{
    private readonly House _house = new();
    private readonly Heard _heard = new();

    [Fact]
    public void A_newcomer_finds_letters_and_what_is_in_them_can_be_taken_once()
    {
        var pip = Enter();
        var letter = _heard.Mails.First(mail => mail.Awards.Count > 0);
        var reply = _house.Ask(pip, Msg.CSMsgID.ReqGetMailAward, new() { GetMailAward = new() { Id = letter.Id } });
        Assert.Equal(letter.Awards, reply.GetMailAward.Awards);
        Assert.NotEqual(
            Msg.RESULT.Success, _house.Ask(pip, Msg.CSMsgID.ReqGetMailAward, new() { GetMailAward = new() { Id = letter.Id } }).ErrCode);
        Assert.NotEqual(
            Msg.RESULT.Success, _house.Ask(pip, Msg.CSMsgID.ReqGetMailAward, new() { GetMailAward = new() { Id = 999 } }).ErrCode);

        var money = pip.Account!.Base.Money;
        pip.Leave();
        Assert.Equal(money + (uint)letter.Awards[0].Para[0], Enter().Account!.Base.Money);
        Assert.True(_heard.Mails.First(mail => mail.Id == letter.Id) is { IsRead: true, IsGetAward: true });
    }

    public void Dispose() => _house.Dispose();

    private LightPlayer Enter()
    {
        _heard.Mails.Clear();
        var player = _house.Enter("pip");
        player.Lobby.RegisterMsgCallback(_heard);
        _house.Run(() => _heard.Mails.Count > 0);
        return player;
    }

    private sealed class Heard
    {
        public List<Msg.CSDTMail> Mails { get; } = [];

        [CsTcpMsgCallback(Msg.CSMsgID.NtfMails)]
        private void Hear(CSTcpMsg msg) => Mails.AddRange(msg.Ntf.Mails);
    }
}

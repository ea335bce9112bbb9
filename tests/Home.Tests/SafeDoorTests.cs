using System.Net.Sockets;
using Skirmish.Transport;

namespace Skirmish.Home.Tests;

/// <summary>Friends come from other machines. Whoever sits in between was invited, too, and has all that the line tells.</summary>
public sealed class SafeDoorTests : IDisposable
{
    private const string Secret = "what only her own machine can know";

    private readonly House _house = new(open: true);

    private HomeServer Home => _house.Home;
    private HomeAddress Address => new(new("127.0.0.1", Home.Port), Home.Key, Home.CertificateDigest);

    [Fact]
    public void Friends_fight_a_battle_over_safe_lines_on_which_datagrams_come_late_twice_or_never()
    {
        LightPlayer[] players = [_house.Enter("ada", new Line(1) { Doubles = 0.5, Loss = 0.05, Jitter = 0.05 }), _house.Enter("ben")];
        foreach (var player in players)
            player.Play(Msg.PVPMODE.Normal);
        _house.Run(() => players.All(player => player.IsUpToDate && player.Hashes.Count > 1), seconds: 120);
        Assert.Equal(players[0].Hashes.Take(2), players[1].Hashes.Take(2));
    }

    [Fact]
    public void Whoever_listens_reads_nothing_and_repeats_it_in_vain()
    {
        using var line = new Line(seed: 1);
        var ada = new LightPlayer("ada");
        ada.SignIn(Address with { Server = line.Through(Address.Server, Address.Server).Tcp });
        _house.Run(() => IsIn(ada, line));

        byte[] heard = [.. line.Overheard];
        var message = new CSTcpMsg();
        Assert.ThrowsAny<IOException>(() => message.Unpack(heard, heard.Length, new() { CryptKey = Home.Key }));

        using var thief = new TcpClient("127.0.0.1", Home.Port);
        thief.Client.Send(heard);
        _house.Run(() => IsIn(ada, line) && thief.Client.Poll(0, SelectMode.SelectRead));
        Assert.Equal("ada", Assert.Single(Home.Players).Id);
        ada.Leave();
    }

    [Fact]
    public void Nobody_signs_in_to_a_house_that_only_pretends()
    {
        var ada = new LightPlayer("ada");
        ada.SignIn(Address with { Certificate = new byte[ServerCertificate.DigestLength] });
        _house.Run(() => !IsIn(ada) && ada.Lobby.State == NetworkState.Disconnected);
        Assert.Empty(Home.Store.Look<Account>());
    }

    [Fact]
    public void What_one_house_hears_opens_no_other_and_a_new_secret_shuts_out_who_has_the_old_one()
    {
        // As machines used to do it.
        Assert.Equal(Msg.RESULT.Success, Knock(Secret));
        var (here, elsewhere) = (Keys.SecretFor(Home.CertificateDigest, Secret), Keys.SecretFor(new byte[16], Secret));
        Assert.Equal(Msg.RESULT.AuthenticFail, Knock(elsewhere));
        Assert.Equal(Msg.RESULT.Success, Knock(here));

        // The answer may get lost, and then he says it again.
        var fresh = new string('x', 64);
        Assert.Equal([Msg.RESULT.Success, Msg.RESULT.Success], [Knock(here, fresh), Knock(here, fresh)]);
        Assert.Equal([Msg.RESULT.AuthenticFail, Msg.RESULT.AuthenticFail], [Knock(here), Knock(Secret)]);
        Assert.Equal(Msg.RESULT.Success, Knock(fresh));
    }

    [Fact]
    public void One_machine_brings_few_newcomers_and_whoever_lives_here_comes_in_all_the_same()
    {
        var results = Enumerable.Range(0, 8).Select(i => Knock(Secret, id: $"guest{i}")).ToList();
        Assert.Equal(5, results.Count(result => result == Msg.RESULT.Success));
        Assert.Equal(Msg.RESULT.WaitCountLimit, results[^1]);

        var owner = new LightPlayer("owner");
        owner.SignIn(Address with { Certificate = [] });
        _house.Run(() => IsIn(owner));
        owner.Leave();
    }

    [Fact]
    public void Whoever_says_nothing_at_the_file_door_keeps_nobody_from_his_picture()
    {
        _house.Enter("ada");
        var door = new Uri(Home.Players.Single().Peer.FileAddress);
        var silent = Enumerable.Range(0, 60).Select(_ => new TcpClient(door.Host, door.Port)).ToList();
        _house.Run(seconds: 1);
        using var guest = new TcpClient(door.Host, door.Port);
        guest.Client.Send("GET /none HTTP/1.1\r\n\r\n"u8);
        _house.Run(() => guest.Available > 0, seconds: 5);
        silent.ForEach(one => one.Dispose());
    }

    [Fact]
    public void Friends_are_told_when_the_house_closes()
    {
        var (ada, reason) = (_house.Enter("ada"), Msg.REASON.Null);
        ada.Lobby.Received += msg => reason = msg.Ntf.KickOff?.Reason ?? reason;
        Home.Dispose();
        for (var i = 0; i < 2000 && ada.Lobby.Connected; i++)
        {
            ada.Update(0);
            Thread.Sleep(5);
        }
        Assert.Equal(Msg.REASON.ServerStoping, reason);
    }

    [Fact]
    public void Another_version_of_the_game_is_told_which_one_is_played()
    {
        var reply = SignIn(new() { ChannelUserId = "ada", ApkVersion = "0.1", AuthSDKCode = { ["token"] = Secret } });
        Assert.Equal(Msg.RESULT.ApkVersionLimit, reply.ErrCode);
        Assert.Contains(Device.Version, reply.Login.Notice.Data.Single().Content);
    }

    public void Dispose()
    {
        _house.Dispose();
        ServerCertificate.Expected = [];
    }

    private static bool IsIn(LightPlayer player, Line? line = null)
    {
        line?.Update();
        player.Update(0);
        return player.Account != null;
    }

    private Msg.RESULT Knock(string secret, string next = "", string id = "ada") =>
        SignIn(new() { ChannelUserId = id, AuthSDKCode = { ["token"] = secret, ["next"] = next } }).ErrCode;

    private Msg.CSRspBody SignIn(Msg.CSReqLogin request)
    {
        Address.Choose();
        var (link, answer) = (new TcpNetwork(), (Msg.CSRspBody?)null);
        link.Connect(Address.Server, _ => link.SendNow(
            Envelope.Put(request), reply => answer = reply?.Rsp ?? new() { ErrCode = Msg.RESULT.Timeout }));
        _house.Run(() =>
        {
            link.Update();
            return answer != null;
        });
        link.Disconnect();
        return answer!;
    }
}

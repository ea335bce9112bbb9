/*
 * Checks encryption, secrets and registration limits on a server that is open to other machines,
 * using real connections to the local address. Address combines the endpoint, key and certificate
 * digest of the running server, and tests vary it to simulate wrong or redirected connections.
 * Clients that a test creates itself are not updated by the host, so IsIn and SendLogin update
 * them inside the condition that _host.Run evaluates repeatedly. TryLogIn reduces a raw login to
 * its result code.
 */
using System.Net.Sockets;
using Skirmish.Transport;

namespace Skirmish.Backend.Tests;

/// <summary>
/// Encrypted connections of friends from other machines. The attacker was invited, too, and can read and change all traffic.
/// </summary>
public sealed class EncryptionTests : IDisposable
{
    private const string Secret = "a secret of at least 32 characters";

    private readonly TestHost _host = new(open: true);

    private GameServer Server => _host.Server;
    private ServerAddress Address => new(new("127.0.0.1", Server.Port), Server.Key, Server.CertificateDigest);

    [Fact]
    public void Encrypted_battles_tolerate_late_duplicate_and_lost_datagrams()
    {
        // Only Ada's traffic passes through the faulty network: half of the datagrams arrive
        // twice, and one in twenty is lost.
        var network = new FaultyNetwork(seed: 1) { Duplicates = 0.5, Loss = 0.05, Jitter = 0.05 };
        HeadlessPlayer[] players = [_host.LogIn("ada", network), _host.LogIn("ben")];
        foreach (var player in players)
            player.Play(Msg.PVPMODE.Normal);
        _host.Run(() => players.All(player => player.IsUpToDate && player.Hashes.Count > 1), seconds: 120);
        // Both clients must have computed the same states. One may be ahead of the other, so only
        // the first two hashes are compared.
        Assert.Equal(players[0].Hashes.Take(2), players[1].Hashes.Take(2));
    }

    [Fact]
    public void Recorded_traffic_can_neither_be_read_nor_replayed()
    {
        using var network = new FaultyNetwork(seed: 1);
        var ada = new HeadlessPlayer("ada");
        // Ada connects to the forwarder, which records the traffic on its way to the server.
        ada.LogIn(Address with { Endpoint = network.Forward(Address.Endpoint, Address.Endpoint).Tcp });
        _host.Run(() => IsIn(ada, network));

        byte[] recorded = [.. network.RecordedBytes];
        var message = new CSTcpMsg();
        // Even the server's key is not enough to unpack the recording.
        Assert.ThrowsAny<IOException>(() => message.Unpack(recorded, recorded.Length, new() { CryptKey = Server.Key }));

        using var attacker = new TcpClient("127.0.0.1", Server.Port);
        attacker.Client.Send(recorded);
        // The socket becomes readable when the server answers or closes it. IsIn keeps Ada's
        // connection going meanwhile.
        _host.Run(() => IsIn(ada, network) && attacker.Client.Poll(0, SelectMode.SelectRead));
        Assert.Equal("ada", Assert.Single(Server.Players).Id);
        ada.Leave();
    }

    [Fact]
    public void Clients_reject_a_server_with_a_wrong_certificate()
    {
        var ada = new HeadlessPlayer("ada");
        // The digest has the right length but is not the server's.
        ada.LogIn(Address with { Certificate = new byte[ServerCertificate.DigestLength] });
        _host.Run(() => !IsIn(ada) && ada.Lobby.State == NetworkState.Disconnected);
        // The client must give up before its login can create an account.
        Assert.Empty(Server.Store.ReadAll<Account>());
    }

    [Fact]
    public void Secrets_are_only_valid_for_one_server_and_can_be_replaced()
    {
        // The format of older clients.
        Assert.Equal(Msg.RESULT.Success, TryLogIn(Secret));
        var validSecret = Authentication.SecretFor(Server.CertificateDigest, Secret);
        var otherServersSecret = Authentication.SecretFor(new byte[16], Secret);
        Assert.Equal(Msg.RESULT.AuthenticFail, TryLogIn(otherServersSecret));
        Assert.Equal(Msg.RESULT.Success, TryLogIn(validSecret));

        // If the reply is lost, the client sends the same secret again.
        var newSecret = new string('x', 64);
        // The elements are evaluated from left to right. The first login replaces the secret, and
        // the second repeats it with the old secret, as after a lost reply.
        Assert.Equal([Msg.RESULT.Success, Msg.RESULT.Success], [TryLogIn(validSecret, newSecret), TryLogIn(validSecret, newSecret)]);
        // Without the new secret, neither the derived nor the plain old one is accepted any
        // longer.
        Assert.Equal([Msg.RESULT.AuthenticFail, Msg.RESULT.AuthenticFail], [TryLogIn(validSecret), TryLogIn(Secret)]);
        Assert.Equal(Msg.RESULT.Success, TryLogIn(newSecret));
    }

    [Fact]
    public void Registrations_are_limited_per_machine_but_existing_accounts_can_log_in()
    {
        // ToList runs the logins exactly once. A lazy query would repeat them for each of the
        // assertions below.
        var results = Enumerable.Range(0, 8).Select(i => TryLogIn(Secret, id: $"guest{i}")).ToList();
        Assert.Equal(5, results.Count(result => result == Msg.RESULT.Success));
        Assert.Equal(Msg.RESULT.WaitCountLimit, results[^1]);

        var owner = new HeadlessPlayer("owner");
        // Must succeed although the limit was reached just before. This address has an empty
        // certificate digest.
        owner.LogIn(Address with { Certificate = [] });
        _host.Run(() => IsIn(owner));
        owner.Leave();
    }

    [Fact]
    public void Silent_connections_do_not_block_the_file_server()
    {
        _host.LogIn("ada");
        // The address of the file server is taken from a logged-in player's connection.
        var address = new Uri(Server.Players.Single().Peer.FileAddress);
        var silent = Enumerable.Range(0, 60).Select(_ => new TcpClient(address.Host, address.Port)).ToList();
        _host.Run(seconds: 1);
        using var client = new TcpClient(address.Host, address.Port);
        // The file need not exist, because any reply proves that the silent connections do not
        // hold up others.
        client.Client.Send("GET /none HTTP/1.1\r\n\r\n"u8);
        _host.Run(() => client.Available > 0, seconds: 5);
        silent.ForEach(connection => connection.Dispose());
    }

    [Fact]
    public void Connected_players_are_notified_when_the_server_closes()
    {
        var (ada, reason) = (_host.LogIn("ada"), Msg.REASON.Null);
        ada.Lobby.Received += msg => reason = msg.Ntf.KickOff?.Reason ?? reason;
        Server.Dispose();
        // The server is closed, so the loop updates the client itself, for at least ten seconds
        // unless the connection ends sooner.
        for (var i = 0; i < 2000 && ada.Lobby.Connected; i++)
        {
            ada.Update(0);
            Thread.Sleep(5);
        }
        Assert.Equal(Msg.REASON.ServerStoping, reason);
    }

    [Fact]
    public void Clients_with_another_version_are_told_the_servers()
    {
        var reply = SendLogin(new() { ChannelUserId = "ada", ApkVersion = "0.1", AuthSDKCode = { ["token"] = Secret } });
        Assert.Equal(Msg.RESULT.ApkVersionLimit, reply.ErrCode);
        Assert.Contains(Device.Version, reply.Login.Notice.Data.Single().Content);
    }

    public void Dispose()
    {
        _host.Dispose();
        // The expected digest is static and would otherwise affect tests that run later in this
        // process.
        ServerCertificate.ExpectedDigest = [];
    }

    private static bool IsIn(HeadlessPlayer player, FaultyNetwork? network = null)
    {
        network?.Update();
        player.Update(0);
        return player.Account != null;
    }

    private Msg.RESULT TryLogIn(string secret, string newSecret = "", string id = "ada") =>
        SendLogin(new() { ChannelUserId = id, AuthSDKCode = { ["token"] = secret, ["next"] = newSecret } }).ErrCode;

    private Msg.CSRspBody SendLogin(Msg.CSReqLogin request)
    {
        // Must come before Connect, which takes no key or digest itself.
        Address.UseForConnections();
        var (connection, reply) = (new TcpNetwork(), (Msg.CSRspBody?)null);
        // A missing reply becomes a Timeout result, so that the wait below ends in this case, too.
        connection.Connect(Address.Endpoint, _ => connection.SendNow(
            Envelope.Wrap(request), msg => reply = msg?.Rsp ?? new() { ErrCode = Msg.RESULT.Timeout }));
        _host.Run(() =>
        {
            connection.Update();
            return reply != null;
        });
        connection.Disconnect();
        return reply!;
    }
}

/*
 * Exposes the server to random messages, silent or half-closed connections, oversized requests and
 * floods, and checks that it keeps serving other players. LogErrors collects what the server logs,
 * so a test can demand that there are no errors or exactly one. Clients that the host did not log
 * in itself are updated by the test while the host runs.
 */
using System.Net.Sockets;
using Skirmish.Transport;

namespace Skirmish.Backend.Tests;

/// <summary>The server survives any input, and other players are not affected.</summary>
public sealed class FuzzTests : IDisposable
{
    private const int RequestsPerId = 12;

    private readonly TestHost _host = new();
    private readonly LogErrors _errors = new();

    [Fact]
    public void Random_requests_get_a_reply_and_cause_no_errors()
    {
        var attacker = _host.LogIn("attacker");
        _host.LogIn("neighbour");
        var before = _host.Server.Store.Get<Account>("neighbour").Clone();
        var fuzzer = new MessageFuzzer(seed: 7);
        // Login requests are left out because the sender has to stay logged in for the whole loop.
        foreach (var id in Enum.GetValues<Msg.CSMsgID>().Where(id => IsRequest(id) && id != Msg.CSMsgID.ReqLogin))
        {
            for (var i = 0; i < RequestsPerId; i++)
            {
                // Ids without a message type of their own are sent as a bare header.
                _host.Request(attacker, Envelope.RecordOf(id) is { } kind ? fuzzer.Make(kind) : new Msg.CSHead { MsgId = id });
                Assert.True(attacker.Lobby.Logined, $"{id}");
            }
        }
        _errors.Check();
        // The other player's account must be untouched by all these requests.
        Assert.Equal(before.Login, _host.Server.Store.Get<Account>("neighbour").Login);

        // The client logs in again, as usual after an error.
        attacker.Leave();
        attacker.LogIn(_host.Server);
        _host.Run(() => attacker.Account != null);
    }

    [Fact]
    public void Silent_connections_do_not_block_logins()
    {
        var silent = Enumerable.Range(0, 100).Select(_ => new TcpSocket()).ToList();
        foreach (var socket in silent)
            socket.Connect(new("127.0.0.1", _host.Server.Port));
        // Lets the server accept the silent connections before a friend tries to log in.
        _host.Run(seconds: 1);
        var friend = _host.LogIn("friend");
        _host.Run(seconds: 5);
        Assert.True(friend.Lobby.Logined && friend.Lobby.Connected);
        silent.ForEach(socket => socket.Dispose());
    }

    [Fact]
    public void A_full_server_has_a_login_queue()
    {
        // 64 players fill the server, so the next two have to wait.
        var players = Enumerable.Range(0, 64).Select(i => _host.LogIn($"friend{i}")).ToList();
        var waiting = new[] { "late", "later" }.Select(name => new HeadlessPlayer(name)).ToList();
        var positions = new uint[waiting.Count];
        for (var i = 0; i < waiting.Count; i++)
        {
            // The handler runs later and needs its own copy. All handlers would share i, which has
            // changed by then.
            var index = i;
            waiting[i].Lobby.Received += msg => positions[index] = msg.Ntf.NtfWait?.Count ?? positions[index];
            waiting[i].LogIn(_host.Server);
            // Waits for each position before the next login, so the order is certain: "late" is
            // first and "later" second.
            Until(() => positions[index] == index + 1);
        }
        // After clearing, the positions can only return if the server reports them again during
        // the following minute.
        Array.Clear(positions);
        var end = Clock.RealTime + 60;
        Until(() => Clock.RealTime > end);
        Assert.Equal([1u, 2u], positions);
        Assert.All(waiting, player => Assert.True(player is { Account: null, Lobby.Connected: true }));

        players[63].Leave();

        // The place in the queue is free a moment later, although the client has sent nothing for a long time.
        _host.Run(seconds: 1);
        Assert.NotNull(_host.Server.Find("late"));
        // When "late" gets in, "later" moves up from position 2 to 1.
        Until(() => waiting[0].Account != null && positions[1] == 1);
        waiting[0].Leave();
        Until(() => waiting[1].Account != null);
        waiting[1].Leave();
        players[0].Play(Msg.PVPMODE.Normal);
        _host.Run(() => players[0].IsUpToDate);

        // Players who are already logged in may reconnect.
        players[1].LogIn(_host.Server);
        _host.Run(() => players[1].Account != null);

        // Updates the waiting clients before each check. Otherwise they would receive nothing.
        void Until(Func<bool> condition) => _host.Run(() =>
        {
            waiting.ForEach(player => player.Update(0));
            return condition();
        }, seconds: 90);
    }

    [Fact]
    public void Decompression_bombs_are_rejected()
    {
        // Invalid messages are logged at most once a minute, and other tests send some, too.
        Clock.Advance(60);
        var attacker = _host.LogIn("attacker");
        // The same id 200,000 times compresses to very little but becomes large when unpacked.
        var ids = Enumerable.Repeat(Neighbours.Instance.People[0].Id, 200_000);
        attacker.Request(new Msg.CSReqPlayersBaseInfo { Ids = { ids } });
        _host.Run(() => !attacker.Lobby.Connected);
        // The oversized message is logged exactly once.
        Assert.Single(_errors.Take());
    }

    [Fact]
    public void World_chat_is_rate_limited()
    {
        var (attacker, receivedCount) = (_host.LogIn("attacker"), 0);
        _host.LogIn("friend").Lobby.Received += msg => receivedCount += msg.Ntf.WorldChat == null ? 0 : 1;
        for (var i = 0; i < 100; i++)
        {
            _host.Request(attacker, new Msg.CSReqWorldChat { Content = "Me!" });

            // Reconnecting does not reset the rate limit.
            if (i % 10 != 0)
                continue;
            // Reached for i = 0, 10, 20 and so on, which makes ten reconnections among the 100
            // messages.
            attacker.LogIn(_host.Server);
            _host.Run(() => attacker.Account != null);
        }
        // At least one message must arrive, so that the limit does not silence the chat
        // altogether.
        Assert.InRange(receivedCount, 1, 5);
    }

    /// <summary>
    /// Requests have ids from 1 to 999 and a defined reply.
    /// </summary>
    private static bool IsRequest(Msg.CSMsgID id) => id is > 0 and < (Msg.CSMsgID)1000 && Enum.IsDefined(CSTcpMsg.ReplyTo(id));

    [Fact]
    public void Disconnected_clients_leave_no_open_socket()
    {
        using var attacker = new TcpClient("127.0.0.1", _host.Server.PublicPort);
        // Closes only the sending direction. The socket can still be read, and so it notices when
        // the server closes its side.
        attacker.Client.Shutdown(SocketShutdown.Send);
        _host.Run(() => attacker.Client.Poll(1000, SelectMode.SelectRead), seconds: 5);
    }

    public void Dispose()
    {
        _host.Dispose();
        _errors.Dispose();
    }
}

using System.Net;
using System.Net.Sockets;

namespace Skirmish.Transport.Tests;

public sealed class TcpNetworkTests : IDisposable
{
    private readonly TcpListener _server = new(IPAddress.Loopback, 0);
    private readonly TcpNetwork _network = new();
    private readonly CsMsgCryptor _cryptor = new();
    private readonly List<string> _events = [];
    private Socket? _peer;

    public TcpNetworkTests()
    {
        TcpNetwork.DefaultCryptKey = _cryptor.CryptKey = "sixteen letters!"u8.ToArray();
        Clock.Advance(0.01);
        _server.Start();
    }

    public void Dispose()
    {
        _network.Disconnect();
        _peer?.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void Requests_wait_for_the_login_and_replies_call_their_callbacks()
    {
        Connect();
        _network.RegisterMsgCallback(this);
        _network.Send(Request(Msg.CSMsgID.ReqPvp), msg => _events.Add($"asked {msg!.Head.MsgId}"));
        _network.Update();
        Assert.Equal(NetworkState.Logining, _network.State);
        Assert.Equal(0, _peer!.Available);

        _network.Logined = true;
        _network.Update();
        Assert.Equal(Msg.CSMsgID.ReqPvp, Receive().Head.MsgId);
        Assert.True(_network.IsWaittingMsg(Msg.CSMsgID.ReqPvp));

        // One byte at a time, with the last one followed by half of the next message.
        var frame = Pack(Msg.CSMsgID.RspPvp);
        foreach (var value in frame)
        {
            Assert.Empty(_events);
            _peer.Send([value]);
            Thread.Sleep(1);
            _network.Update();
        }
        _peer.Send([.. frame, .. frame[..5]]);
        Waiting.Until(() => _events.Count == 3, _network.Update);
        Assert.Equal(["asked RspPvp", "registered RspPvp", "registered RspPvp"], _events);
    }

    [Fact]
    public void Requests_time_out_after_five_seconds()
    {
        Connect();
        _network.SendNow(Request(Msg.CSMsgID.ReqLogin), msg => _events.Add(msg == null ? "none" : "some"));
        Clock.Advance(4.9);
        _network.Update();
        Assert.Empty(_events);

        Clock.Advance(0.2);
        _network.Update();
        Assert.Equal(["none"], _events);
    }

    [Fact]
    public void Disconnecting_calls_all_pending_callbacks_which_may_reconnect()
    {
        Connect();
        _network.Send(Request(Msg.CSMsgID.ReqHeart), _ => throw new InvalidOperationException("on purpose"));
        _network.Send(Request(Msg.CSMsgID.ReqPvp), _ => _events.Add("pvp"));
        _network.Send(Request(Msg.CSMsgID.ReqLogin), _ => _network.Connect(Address, connected => _events.Add($"again {connected}")));

        _network.Disconnect();
        Waiting.Until(() => _events.Count == 2, _network.Update);
        Assert.Equal(["pvp", "again True"], _events);
    }

    [Theory]
    [InlineData(new byte[0])]
    [InlineData(new byte[] { 2, 0x10, 0x10, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16 })]
    [InlineData(new byte[] { 6, 0x10, 0xFF, 0xFF, 0xFF, 0xFF, 0x07 })]
    [InlineData(new byte[] { 1, 0xFF })]
    public void Invalid_data_closes_the_connection(byte[] bytes)
    {
        Connect();
        _peer!.Send(bytes);
        if (bytes.Length == 0)
            _peer.Dispose();
        Waiting.Until(() => _network.State == NetworkState.Disconnected, _network.Update);
    }

    [Fact]
    public void Unsent_messages_are_discarded_by_a_disconnection()
    {
        Connect();
        _network.Send(Request(Msg.CSMsgID.ReqPvp), null);
        _network.Disconnect();

        Connect();
        _network.Logined = true;
        _network.Send(Request(Msg.CSMsgID.ReqLogin), null);
        Assert.Equal(Msg.CSMsgID.ReqLogin, Receive().Head.MsgId);
    }

    [Fact]
    public void Failed_connections_are_reported()
    {
        var address = Address;
        _server.Stop();
        _network.Connect(address, connected => _events.Add($"{connected}"));

        Waiting.Until(() => _events.Count == 1, _network.Update);
        Assert.Equal(["False"], _events);
        Assert.Equal(10061, _network.GetErrorCode());
    }

    [Fact]
    public void Heartbeats_continue_after_a_reconnection()
    {
        Connect();
        _network.Logined = true;
        _network.HeartbeatInterval = 10;
        _peer!.Dispose();
        Waiting.Until(() => _network.State == NetworkState.Disconnected, _network.Update);
        _network.SendHeartBeat();

        Connect();
        _network.Logined = true;
        Clock.Advance(6.1);
        _network.Update();
        Assert.Equal(Msg.CSMsgID.ReqHeart, Receive().Head.MsgId);
    }

    [Fact]
    public void Heartbeats_measure_the_latency()
    {
        Connect();
        _network.Logined = true;
        _network.HeartbeatInterval = 10;
        Clock.Advance(5.9);
        _network.Update();
        Assert.Equal(0, _peer!.Available);

        Clock.Advance(0.2);
        _network.Update();
        var time = Receive().Req.Heart.Time;
        Clock.Advance(0.05);
        _peer.Send(Pack(Msg.CSMsgID.RspHeart, msg => msg.Rsp.Heart = new() { Time = time }));
        Waiting.Until(() => _network.DelayMs > 0, _network.Update);
        Assert.InRange(_network.AverageDelayMs, 49, 51);
    }

    [Fact]
    public void A_request_can_be_repeated_in_the_callback_of_its_timeout()
    {
        Connect();
        _network.SendNow(
            Request(Msg.CSMsgID.ReqPvp),
            _ => _network.SendNow(Request(Msg.CSMsgID.ReqLogin), msg => _events.Add($"{msg?.Head.MsgId}")));
        _network.SendNow(Request(Msg.CSMsgID.ReqLogin), null);
        Clock.Advance(5.1);
        _network.Update();
        Assert.Empty(_events);
        _peer!.Send(Pack(Msg.CSMsgID.RspLogin));
        Waiting.Until(() => _events.Count == 1, _network.Update);
        Assert.Equal(["RspLogin"], _events);
    }

    [Fact]
    public void Dead_connections_time_out()
    {
        Connect();
        _network.Logined = true;
        _network.HeartbeatInterval = 20;
        for (var i = 0; i < 60; i++)
        {
            Clock.Advance(1);
            _network.Update();
        }
        Assert.Equal(NetworkState.Disconnected, _network.State);
    }

    [CsTcpMsgCallback(Msg.CSMsgID.RspPvp)]
    private void OnRspPvp(CSTcpMsg msg) => _events.Add($"registered {msg.Head.MsgId}");

    private UrlPort Address => new("127.0.0.1", ((IPEndPoint)_server.LocalEndpoint).Port);

    private void Connect()
    {
        var connected = false;
        _network.Connect(Address, success => connected = success);
        _peer = _server.AcceptSocket();
        _peer.ReceiveTimeout = 10_000;
        Waiting.Until(() => connected, _network.Update);
    }

    private static CSTcpMsg Request(Msg.CSMsgID id)
    {
        var msg = new CSTcpMsg();
        msg.Head.MsgId = id;
        return msg;
    }

    private byte[] Pack(Msg.CSMsgID id, Action<CSTcpMsg>? fill = null)
    {
        var msg = Request(id);
        fill?.Invoke(msg);
        var bytes = new byte[msg.MaxFrameLength];
        return bytes[..msg.Pack(bytes, _cryptor)];
    }

    private CSTcpMsg Receive()
    {
        Waiting.Until(() => _peer!.Available > 0, _network.Update);
        var bytes = new byte[4096];
        var msg = new CSTcpMsg();
        Assert.True(msg.Unpack(bytes, _peer!.Receive(bytes), _cryptor));
        return msg;
    }
}

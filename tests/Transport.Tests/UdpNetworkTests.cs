using System.Net;
using System.Net.Sockets;
using Google.Protobuf;

namespace Skirmish.Transport.Tests;

[CSUdpMsgHandler]
public sealed class UdpNetworkTests : IDisposable
{
    private readonly UdpClient _server = new(new IPEndPoint(IPAddress.Loopback, 0));
    private readonly UdpNetwork _network = new();
    private readonly CsMsgCryptor _cryptor = new() { CryptKey = "sixteen letters!"u8.ToArray() };
    private readonly List<uint> _sequences = [];
    private IPEndPoint _client = new(IPAddress.Any, 0);

    public UdpNetworkTests() => Clock.Advance(1);

    public void Dispose()
    {
        _network.Disconnect();
        _server.Dispose();
    }

    [Fact]
    public void The_login_is_repeated_until_the_server_replies()
    {
        Login();
        Assert.Equal("Buttercup", Receive().ConnectReq.Id);

        Clock.Advance(0.2);
        _network.Update();
        Assert.Equal(0, _server.Available);
        Clock.Advance(0.2);
        _network.Update();
        Assert.Equal(3u, Receive().Index);

        Reply(new() { Type = Msg.UDPMsgType.ConnectRsp });
        Waiting.Until(() => _network.Logined, _network.Update);
        Clock.Advance(1);
        _network.Update();
        Assert.Equal(0, _server.Available);
    }

    [Fact]
    public void Datagrams_call_registered_handlers_and_invalid_ones_are_ignored()
    {
        Login();
        Receive();
        _network.RegisterMsgCallback(this);

        _server.Send([], _client);
        _server.Send([200, 1, 2, 3], _client);
        Reply(new() { Type = Msg.UDPMsgType.ActionsNtf, PvpActionsNtf = new() { Seq = 7 } });
        Reply(new() { Type = Msg.UDPMsgType.ActionsNtf, PvpActionsNtf = new() { Seq = 8 } }, compress: true);

        Waiting.Until(() => _sequences.Count == 2, _network.Update);
        Assert.Equal([7u, 8u], _sequences);
    }

    [Fact]
    public void Failed_connections_are_retried_at_a_limited_rate()
    {
        _network.Login(new("127.0.0.1", 1), 5, 3, _cryptor.CryptKey, "Buttercup");
        var attempts = new HashSet<double>();
        for (var i = 0; i < 100; i++)
        {
            Clock.Advance(0.01);
            Thread.Sleep(1);
            _network.Update();
            attempts.Add(_network.LastReconnectTime);
        }
        Assert.InRange(attempts.Count, 2, 4);
    }

    [Fact]
    public void Nothing_is_sent_after_a_disconnection()
    {
        Login();
        Receive();
        Reply(new() { Type = Msg.UDPMsgType.ConnectRsp });
        Waiting.Until(() => _network.Logined, _network.Update);

        _network.Disconnect();
        for (var i = 0; i < 3; i++)
        {
            Clock.Advance(1);
            _network.Update();
        }
        Thread.Sleep(20);
        Assert.Equal(0, _server.Available);
    }

    [CSUdpMsgCallback(Msg.UDPMsgType.ActionsNtf)]
    private void OnActions(Msg.ServerUdpBody msg) => _sequences.Add(msg.PvpActionsNtf.Seq);

    private void Login() =>
        _network.Login(new("127.0.0.1", ((IPEndPoint)_server.Client.LocalEndPoint!).Port), 5, 3, _cryptor.CryptKey, "Buttercup");

    private Msg.ClientUdpBody Receive()
    {
        Waiting.Until(() => _server.Available > 0, () => { });
        var bytes = _server.Receive(ref _client);
        var start = 1 + bytes[0];
        Assert.Equal(5u, Wire.Parse<Msg.ClientUdpHead>(bytes.AsSpan(1, bytes[0])).PvpId);
        var plain = new byte[bytes.Length];
        var size = _cryptor.Decrypt(bytes, start, bytes.Length - start, plain, 0);
        return Wire.Parse<Msg.ClientUdpBody>(plain.AsSpan(0, size));
    }

    private void Reply(Msg.ServerUdpBody body, bool compress = false)
    {
        var head = new Msg.ServerUdpHead { Compress = compress }.ToByteArray();
        var content = body.ToByteArray();
        if (compress)
            content = Utility.ZlibCompress(content, 0, content.Length);
        var cipher = new byte[CsMsgCryptor.CipherLength(content.Length)];
        _cryptor.Encrypt(content, 0, content.Length, cipher, 0);
        _server.Send([(byte)head.Length, .. head, .. cipher], _client);
    }
}

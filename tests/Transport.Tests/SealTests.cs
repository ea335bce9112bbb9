using System.Net;
using System.Net.Sockets;

namespace Skirmish.Transport.Tests;

public sealed class SealTests
{
    private readonly DgramSeal _client = new("sixteen letters!"u8.ToArray(), isServer: false);
    private readonly DgramSeal _server = new("sixteen letters!"u8.ToArray(), isServer: true);

    [Fact]
    public void Short_datagrams_are_sent_twice_and_handled_once()
    {
        // Until its first step the clock runs in real time, which may be ahead of the steps below.
        Clock.Advance(1);
        using var server = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        server.Client.ReceiveTimeout = 5000;
        using var socket = new UdpSocket { Seal = _client };
        socket.Connect(new("127.0.0.1", ((IPEndPoint)server.Client.LocalEndPoint!).Port));
        foreach (var length in (int[])[3, 1000, 4])
            Assert.True(socket.Write(new byte[length], 0, length));
        Clock.Advance(0.1);
        socket.Update();
        socket.Update();

        var (sender, plain) = (new IPEndPoint(IPAddress.Any, 0), new byte[2000]);
        Assert.Equal([3, 0, 1000, 4, 0], Enumerable.Range(0, 5).Select(_ => _server.Decrypt(server.Receive(ref sender), plain)));
        Assert.Equal(0, server.Available);
    }

    [Fact]
    public void Encrypted_datagrams_reject_replays_changes_and_other_recipients()
    {
        var dgrams = Enumerable.Range(0, 100).Select(i => _client.Encrypt([1, 2, (byte)i])).ToArray();
        Assert.Equal("", Open(_client, dgrams[0]));
        for (var i = 0; i < dgrams[0].Length; i++)
        {
            byte[] changed = [.. dgrams[0]];
            changed[i] ^= 1;
            Assert.Equal("", Open(_server, changed));
            Assert.Equal("", Open(_server, changed[..i]));
        }

        Assert.Equal(
            ["010202", "", "010201", "010263", "", "010240", ""],
            new[] { 2, 2, 1, 99, 99, 64, 3 }.Select(i => Open(_server, dgrams[i])));

        static string Open(DgramSeal seal, byte[] dgram)
        {
            var plain = new byte[100];
            return Convert.ToHexString(plain.AsSpan(0, seal.Decrypt(dgram, plain)));
        }
    }
}

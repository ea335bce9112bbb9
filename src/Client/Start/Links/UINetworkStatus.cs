using System.Net.NetworkInformation;
using System.Net.Sockets;
using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>
/// Shows the latency of the connection. It is measured by pings, or by the connection's own messages if pings are blocked.
/// </summary>
public sealed class UINetworkStatus : Component
{
    private const int GoodLimitMs = 100;
    private const int MediumLimitMs = 200;
    private const int Samples = 3;

    // Seconds.
    private const int PingTimeout = 5;
    private const float PingInterval = 5;

    private static readonly Color[] Colors = [Theme.Good, Theme.Accent, Theme.Bad];

    public Image StatusIcon;
    [Optional] public Label? DelayMs;

    private readonly Queue<int> _samples = new();
    private Task<int?>? _ping;

    private static TcpNetwork Link =>
        BattleState.IsInstanceActive ? BattleConnector.Instance.TcpNetwork : HallConnector.Instance.HallNetwork;

    public void ShowDelay(int ms)
    {
        var color = Colors[ms < GoodLimitMs ? 0 : ms < MediumLimitMs ? 1 : 2];
        StatusIcon.Color = color;
        if (DelayMs)
            (DelayMs.Text, DelayMs.Color) = ($"{ms} ms", color);
    }

    protected override void OnCreate()
    {
        ShowDelay((int)Link.DelayMs);
        Delay(Measure, after: 0, every: PingInterval);
    }

    protected override void OnUpdate()
    {
        if (_ping is not { IsCompletedSuccessfully: true })
            return;
        var delay = _ping.Result;
        _ping = null;
        Link.CheckDelayUsePing = delay != null;
        if (delay is not { } ms)
        {
            ShowDelay((int)Link.DelayMs);
            return;
        }

        Link.UpdateDelayTime(ms);
        _samples.Enqueue(ms);
        if (_samples.Count > Samples)
            _samples.Dequeue();
        ShowDelay((int)_samples.Average());
    }

    private void Measure()
    {
        if (!SelfPlayerInfo.Instance.Offline && Link.ServerAddr is { IsValid: true } server)
            _ping ??= Ping(server.Url);
    }

    private static async Task<int?> Ping(string host)
    {
        try
        {
            using var ping = new Ping();
            var reply = await ping.SendPingAsync(host, TimeSpan.FromSeconds(PingTimeout));
            return reply.Status == IPStatus.Success ? (int)reply.RoundtripTime : null;
        }
        catch (Exception e) when (e is PingException or SocketException or PlatformNotSupportedException)
        {
            return null;
        }
    }
}

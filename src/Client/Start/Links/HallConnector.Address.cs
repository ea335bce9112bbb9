using Skirmish.Transport;

namespace Skirmish.Client;

/// <content>
/// Chooses the lobby server: the one that the balance server (a load balancer) returns, or else the last one that worked.
/// </content>
public sealed partial class HallConnector
{
    private static string ServerUrlFilePath => Path.Combine(Device.DataFolder, "svrurl.dat");

    public UrlPort BalanceSvrUrlPort { get; private set; }
    public UrlPort DynamicHallSvrUrlPort { get; private set; }
    public UrlPort LastValidSvrUrlPort { get; private set; }

    public void InitAddrInfo(string address)
    {
        ForgetServers();
        BalanceSvrUrlPort = address;

        // The stored address is only valid for the balance server that it came from.
        if (Utility.TryReadAllText(ServerUrlFilePath)?.Split(',') is [var balance, var lastServer]
            && balance == BalanceSvrUrlPort.ToString())
            LastValidSvrUrlPort = lastServer;
    }

    /// <summary>The next connection asks the balance server for an address again.</summary>
    public void ClearDynamicServerUrl() => DynamicHallSvrUrlPort = UrlPort.Empty;

    /// <summary>Connects without logging in. Tries at most two servers.</summary>
    public void ConnectHallServer(Action<bool> callback) => FindServer(() =>
    {
        var server = DynamicHallSvrUrlPort;
        if (server.IsValid)
            HallNetwork.Connect(server, connected => OnConnected(connected, server, callback));
        else
            ConnectLast(UrlPort.Empty, callback);
    });

    private void OnConnected(bool connected, UrlPort server, Action<bool> callback)
    {
        if (connected)
        {
            callback(true);
            return;
        }
        ClearDynamicServerUrl();
        ConnectLast(failed: server, callback);
    }

    private void ConnectLast(UrlPort failed, Action<bool> callback)
    {
        if (LastValidSvrUrlPort.IsValid && LastValidSvrUrlPort != failed)
            HallNetwork.Connect(LastValidSvrUrlPort, callback);
        else
            callback(false);
    }

    private void FindServer(Action callback)
    {
        if (DynamicHallSvrUrlPort.IsValid || !BalanceSvrUrlPort.IsValid)
        {
            callback();
            return;
        }
        var request = Envelope.Wrap(new Msg.CSReqServerAddr { ApkVersion = Device.Version });
        _balance.Connect(BalanceSvrUrlPort, connected =>
        {
            if (connected)
                _balance.SendNow(request, TakeServer);
            else
                TakeServer(null);
        });

        void TakeServer(CSTcpMsg? reply)
        {
            DynamicHallSvrUrlPort = reply?.Rsp.ServerAddr is { } address ? address.ServerAddr : LastValidSvrUrlPort;
            _balance.Disconnect();
            callback();
        }
    }

    private void ForgetServers()
    {
        ClearDynamicServerUrl();
        LastValidSvrUrlPort = UrlPort.Empty;
    }

    private void RememberServer()
    {
        LastValidSvrUrlPort = HallNetwork.ServerAddr;
        Utility.TryWriteAllText(ServerUrlFilePath, $"{BalanceSvrUrlPort},{LastValidSvrUrlPort}");
    }
}

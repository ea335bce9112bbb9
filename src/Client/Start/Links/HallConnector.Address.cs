using Skirmish.Transport;

namespace Skirmish.Client;

/// <content>Which server to connect to: the one that the balance server names, or the last one that let the player in.</content>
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

        // What another balance server said is worth nothing here.
        if (Utility.SafeReadAllText(ServerUrlFilePath)?.Split(',') is [var balance, var last]
            && balance == BalanceSvrUrlPort.ToString())
            LastValidSvrUrlPort = last;
    }

    /// <summary>The next connection asks the balance server again.</summary>
    public void ClearDynamicServerUrl() => DynamicHallSvrUrlPort = UrlPort.Empty;

    /// <summary>Without signing in. At most two servers are tried.</summary>
    public void ConnectHallServer(Action<bool> callback) => FindServer(() =>
    {
        var first = DynamicHallSvrUrlPort;
        if (!first.IsValid)
        {
            ConnectLast(UrlPort.Empty, callback);
            return;
        }
        HallNetwork.Connect(first, connected =>
        {
            if (connected)
            {
                callback(true);
                return;
            }
            ClearDynamicServerUrl();
            ConnectLast(first, callback);
        });
    });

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
        var about = new Msg.CSReqServerAddr { ApkVersion = Device.Version };
        _balance.Connect(BalanceSvrUrlPort, connected =>
        {
            if (connected)
                _balance.SendNow(Request(Msg.CSMsgID.ReqServerAddr, new() { ServerAddr = about }), TakeServer);
            else
                TakeServer(null);
        });

        void TakeServer(CSTcpMsg? reply)
        {
            DynamicHallSvrUrlPort = reply?.Rsp.ServerAddr is { } named ? named.ServerAddr : LastValidSvrUrlPort;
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

    private static CSTcpMsg LoginRequest(Msg.LOGINTYPE type)
    {
        var login = new Msg.CSReqLogin
        {
            LoginType = type,
            DeviceId = Device.UniqueId,
            SessionId = AppConst.LoginSessionId,
            ChannelUserId = Profile.Id,
            AuthSDKCode = { ["token"] = Profile.Secret },
            ApkVersion = Device.Version,
        };
        if (Profile.Key != "")
            login.AuthSDKCode["key"] = Profile.Key;
        return Request(Msg.CSMsgID.ReqLogin, new() { Login = login });
    }

    private static CSTcpMsg Request(Msg.CSMsgID id, Msg.CSReqBody body)
    {
        var msg = new CSTcpMsg();
        msg.Head.MsgId = id;
        msg.Req.MergeFrom(body);
        return msg;
    }
}

using Google.Protobuf;
using Skirmish.Backend;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Start;

/// <summary>A simulated client of another player. It sends requests to the server, and does nothing in battles.</summary>
public sealed class Friend
{
    private readonly string _name;
    private readonly TcpNetwork _lobby = new() { HeartbeatInterval = 20 };
    private readonly TcpNetwork _battle = new() { HeartbeatInterval = 10 };
    private readonly List<IMessage> _received = [];

    internal Friend(string name, ServerAddress server)
    {
        _name = name;
        _lobby.RegisterMsgCallback(this);
        _battle.RegisterMsgCallback(this);
        _lobby.Received += msg =>
        {
            if (Envelope.Take(msg) is { } record)
                _received.Add(record);
        };
        var secret = new string('x', 32) + name;
        _lobby.Connect(server.Endpoint, _ => _lobby.SendNow(
            Envelope.Put(new Msg.CSReqLogin { ChannelUserId = name, AuthSDKCode = { ["token"] = secret } }), null));
    }

    public bool IsLoggedIn => _lobby.Logined;

    /// <summary>Loading a battle only ends when the test calls <see cref="SendLoaded"/>.</summary>
    public bool LoadsManually { get; set; }

    public void Send(IMessage request) => _lobby.Send(Envelope.Put(request), null);

    public void SendLoaded()
    {
        _battle.Send(Envelope.Put(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqPvpPlayerReady }), null);
        _battle.Send(Envelope.Put(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqPvpClientReady }), null);
    }

    /// <summary>Returns null if no such message was received.</summary>
    public T? Last<T>() where T : class, IMessage => _received.OfType<T>().LastOrDefault();

    public void Update()
    {
        _lobby.Update();
        _battle.Update();
    }

    public void Leave()
    {
        _lobby.Disconnect();
        _battle.Disconnect();
    }

    [CsTcpMsgCallback(Msg.CSMsgID.RspLogin)]
    private void OnLogin(CSTcpMsg msg) => (_lobby.CryptKey, _lobby.Logined) = (msg.Rsp.Login.Key.ToByteArray(), true);

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvp)]
    private void OnMatchFound(CSTcpMsg msg) => _battle.Connect(msg.Ntf.Pvp.PvpTCPSvrAddr, _ => _battle.SendNow(
        Envelope.Put(new Msg.CSReqPvpLogin { PvpId = msg.Ntf.Pvp.PvpId, Id = _name }), null));

    [CsTcpMsgCallback(Msg.CSMsgID.RspPvpLogin)]
    private void OnBattleLogin(CSTcpMsg msg)
    {
        (_battle.CryptKey, _battle.Logined) = (msg.Rsp.PvpLogin.TcpKey.ToByteArray(), true);
        if (!LoadsManually)
            SendLoaded();
    }
}

using Skirmish.Lobby;
using Skirmish.Transport;

namespace Skirmish.Home.Tests;

/// <summary>Somebody with the game's own data and a real link to the house, which can be cut at any moment.</summary>
internal sealed class Customer : ILobbyLink, ILobbyUi, IPlatform, IDisposable
{
    private readonly House _house;
    private readonly LightPlayer _player;

    public Customer(House house, string name)
    {
        _house = house;
        (LobbyHost.Link, LobbyHost.Ui, LobbyHost.Platform) = (this, this, this);
        LobbyHost.Start();
        _player = house.Enter(name);
        _player.Lobby.Received += Hear;
        ComeIn();
    }

    public List<string> Tips { get; } = [];
    public List<Gains> Shown { get; } = [];

    /// <summary>What the player answers when he is asked for money.</summary>
    public PayResult Answer { get; set; } = PayResult.Success;

    public Action? WhilePaying { get; set; }

    public Msg.CHANELTYPE PayChannel => Msg.CHANELTYPE.Guest;

    /// <summary>As the house has it.</summary>
    public Msg.CSRspLogin Account => _house.Home.Store.Get<Account>(_player.Name).Login;

    /// <summary>Everything that the game believes the player to have.</summary>
    public string Belongings => string.Join(", ",
        from kind in Holding.Kinds
        from id in Ids(kind.Key)
        let count = kind.Value.Count(id)
        where count != 0
        select $"{count} {kind.Key} {id}");

    public static long Has(Msg.ITEMTYPE type, int id = 0) => Holding.Of(type)!.Count(id);

    /// <summary>Signs in again, as the game does by itself when the link was lost.</summary>
    public void ComeIn()
    {
        _player.SignIn(_house.Home);
        _house.Run(() => _player.Account != null);
        SelfPlayerInfo.Instance.Login(_player.Account!);
        _house.Run(0.1);
    }

    public void Run(Func<bool> isSo) => _house.Run(isSo, 10);

    public bool IsHere => _player.Lobby.Connected;

    public void LoseLink() => _player.Lobby.Disconnect();

    /// <summary>The house grants what was wished for, but nobody hears it.</summary>
    public void LoseReply()
    {
        var before = Account.Clone();
        _player.Update(0);
        for (var i = 0; i < 100 && Account.Equals(before); i++)
        {
            _house.Home.Update();
            Thread.Sleep(1);
        }
        LoseLink();
    }

    public void Dispose() => LobbyHost.Stop();

    void ILobbyLink.Send(CSTcpMsg msg, Action noReply) => _player.Lobby.Send(msg, reply =>
    {
        if (reply == null)
            noReply();
    });

    void ILobbyUi.Lock(object key, float seconds) { }
    void ILobbyUi.Unlock(object key) { }
    void ILobbyUi.Tip(string text) => Tips.Add(text);
    void ILobbyUi.Show(Gains gains) => Shown.Add(gains);
    void IPlatform.Pay(PaymentInfo payment, Action<PayResult, string> done)
    {
        WhilePaying?.Invoke();
        done(Answer, "");
    }

    private static IEnumerable<int> Ids(Msg.ITEMTYPE type) => type switch
    {
        Msg.ITEMTYPE.Role => Tables.Roles.Datas.Select(role => (int)role.Id),
        Msg.ITEMTYPE.Skin => Tables.Skins.Dict.Keys.Select(id => (int)id),
        _ => Enumerable.Range(0, 20),
    };

    private static void Hear(CSTcpMsg msg)
    {
        if (msg.Head.MsgId != Msg.CSMsgID.RspLogin)
            Server.Receive(msg);
    }
}

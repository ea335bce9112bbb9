using System.Net.Sockets;
using Skirmish.Transport;

namespace Skirmish.Home.Tests;

/// <summary>Whatever somebody sends, the house stands, and the others notice nothing.</summary>
public sealed class NonsenseTests : IDisposable
{
    private const int TimesEach = 12;

    private readonly House _house = new();
    private readonly Troubles _troubles = new();

    [Fact]
    public void Every_request_without_sense_gets_an_answer_and_breaks_nothing()
    {
        var vandal = _house.Enter("vandal");
        _house.Enter("neighbour");
        var before = _house.Home.Store.Get<Account>("neighbour").Clone();
        var nonsense = new Nonsense(seed: 7);
        foreach (var id in Enum.GetValues<Msg.CSMsgID>().Where(id => IsRequest(id) && id != Msg.CSMsgID.ReqLogin))
        {
            for (var i = 0; i < TimesEach; i++)
            {
                _house.Ask(vandal, Envelope.RecordOf(id) is { } kind ? nonsense.Make(kind) : new Msg.CSHead { MsgId = id });
                Assert.True(vandal.Lobby.Logined, $"{id}");
            }
        }
        _troubles.Check();
        Assert.Equal(before.Login, _house.Home.Store.Get<Account>("neighbour").Login);

        // He comes in again as everybody does.
        vandal.Leave();
        vandal.SignIn(_house.Home);
        _house.Run(() => vandal.Account != null);
    }

    [Fact]
    public void Strangers_who_say_nothing_keep_no_friend_out()
    {
        var strangers = Enumerable.Range(0, 100).Select(_ => new TcpSocket()).ToList();
        foreach (var stranger in strangers)
            stranger.Connect(new("127.0.0.1", _house.Home.Port));
        _house.Run(seconds: 1);
        var friend = _house.Enter("friend");
        _house.Run(seconds: 5);
        Assert.True(friend.Lobby.Logined && friend.Lobby.Connected);
        strangers.ForEach(stranger => stranger.Dispose());
    }

    [Fact]
    public void Before_a_full_house_people_queue_and_everybody_in_it_plays()
    {
        var people = Enumerable.Range(0, 64).Select(i => _house.Enter($"friend{i}")).ToList();
        var late = new[] { "late", "later" }.Select(name => new LightPlayer(name)).ToList();
        var before = new uint[late.Count];
        for (var i = 0; i < late.Count; i++)
        {
            var place = i;
            late[i].Lobby.Received += msg => before[place] = msg.Ntf.NtfWait?.Count ?? before[place];
            late[i].SignIn(_house.Home);
            Until(() => before[place] == place + 1);
        }
        Array.Clear(before);
        var end = Clock.RealTime + 60;
        Until(() => Clock.RealTime > end);
        Assert.Equal([1u, 2u], before);
        Assert.All(late, player => Assert.True(player is { Account: null, Lobby.Connected: true }));

        people[63].Leave();

        // He hears of it a moment later, and has said nothing for long.
        _house.Run(seconds: 1);
        Assert.NotNull(_house.Home.Find("late"));
        Until(() => late[0].Account != null && before[1] == 1);
        late[0].Leave();
        Until(() => late[1].Account != null);
        late[1].Leave();
        people[0].Play(Msg.PVPMODE.Normal);
        _house.Run(() => people[0].IsUpToDate);

        // Whoever is in already may come again.
        people[1].SignIn(_house.Home);
        _house.Run(() => people[1].Account != null);

        void Until(Func<bool> isSo) => _house.Run(() =>
        {
            late.ForEach(player => player.Update(0));
            return isSo();
        }, seconds: 90);
    }

    [Fact]
    public void Few_bytes_that_become_many_hold_nobody_up()
    {
        var vandal = _house.Enter("vandal");
        var everybody = Enumerable.Repeat(Neighbours.Instance.People[0].Id, 200_000);
        vandal.Ask(new Msg.CSReqPlayersBaseInfo { Ids = { everybody } });
        _house.Run(() => !vandal.Lobby.Connected);
        Assert.Single(_troubles.Take());
    }

    [Fact]
    public void Nobody_drowns_out_the_others()
    {
        var (vandal, heard) = (_house.Enter("vandal"), 0);
        _house.Enter("friend").Lobby.Received += msg => heard += msg.Ntf.WorldChat == null ? 0 : 1;
        for (var i = 0; i < 100; i++)
        {
            _house.Ask(vandal, new Msg.CSReqWorldChat { Content = "Me!" });

            // Coming in again is no way around it.
            if (i % 10 != 0)
                continue;
            vandal.SignIn(_house.Home);
            _house.Run(() => vandal.Account != null);
        }
        Assert.InRange(heard, 1, 5);
    }

    private static bool IsRequest(Msg.CSMsgID id) => id is > 0 and < (Msg.CSMsgID)1000 && Enum.IsDefined(CSTcpMsg.ReplyTo(id));

    [Fact]
    public void Whoever_hangs_up_leaves_no_open_line_behind()
    {
        using var vandal = new TcpClient("127.0.0.1", _house.Home.PublicPort);
        vandal.Client.Shutdown(SocketShutdown.Send);
        _house.Run(() => vandal.Client.Poll(1000, SelectMode.SelectRead), seconds: 5);
    }

    public void Dispose()
    {
        _house.Dispose();
        _troubles.Dispose();
    }
}

using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using Skirmish.Transport;

namespace Skirmish.Home.Tests;

/// <summary>Accounts survive damage to their file.</summary>
public sealed class StoreTests : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("store");

    private string File => Path.Combine(_folder.FullName, "home.db");

    public StoreTests()
    {
        using var store = new Store(File);
        store.Get<Account>("ada").RoleTimes[1] = 7;
        store.Get<Account>("ben").RoleTimes[1] = 8;
        store.Commit();
    }

    [Fact]
    public void A_damaged_record_is_kept_and_does_not_affect_others()
    {
        Run("UPDATE record SET body = x'FFFF' WHERE id = 'ada'");
        using (var store = new Store(File))
        {
            Assert.Throws<InvalidDataException>(() => store.Get<Account>("ada"));
            Assert.Null(store.Find<Account>("ada"));
            Assert.Equal(8u, store.All<Account>().Single().RoleTimes[1]);
            store.Get<Account>("ben").RoleTimes[1] = 9;
            store.Commit();
        }
        Assert.Equal("FFFF", Run("SELECT hex(body) FROM record WHERE id = 'ada'"));
    }

    [Fact]
    public void A_record_with_a_wrong_digest_counts_as_damaged()
    {
        Run("UPDATE record SET body = (SELECT body FROM record WHERE id = 'ben') WHERE id = 'ada'");
        using var store = new Store(File);
        Assert.Null(store.Find<Account>("ada"));
        Assert.Equal(8u, store.Find<Account>("ben")!.RoleTimes[1]);
    }

    [Fact]
    public void Files_without_digests_are_upgraded()
    {
        Run("ALTER TABLE record DROP COLUMN digest");
        Run("PRAGMA user_version = 1");
        using (var store = new Store(File))
        {
            Assert.Equal(7u, store.Find<Account>("ada")!.RoleTimes[1]);
            store.Get<Account>("ada").RoleTimes[1] = 9;
            store.Commit();
        }
        using var again = new Store(File);
        Assert.Equal((9u, 8u), (again.Find<Account>("ada")!.RoleTimes[1], again.Find<Account>("ben")!.RoleTimes[1]));
    }

    [Fact]
    public void Damaged_accounts_and_clans_do_not_stop_other_players_from_logging_in()
    {
        Run("DELETE FROM record");
        List<string> clans;
        using (var house = new TestServer(new Store(File)))
        {
            house.Enter("cat");
            house.Ask(house.Enter("dan"), new Msg.CSReqFollowPlayer { Id = "cat" });
            clans = IdsOf(house);
        }
        Run("UPDATE record SET body = x'FFFF' WHERE id = 'cat' OR kind = 'ClanBook'");

        using (var house = new TestServer(new Store(File)))
        {
            house.Enter("dan");
            Assert.Equal(clans, IdsOf(house));
        }

        static List<string> IdsOf(TestServer house) => [.. Clans.All(house.Home).Select(clan => clan.Corps.Id).Order()];
    }

    [Fact]
    public void Rejected_logins_store_nothing()
    {
        using var store = new Store(File);
        var name = Refuse(store);
        GC.Collect();
        Assert.False(name.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Refuse(Store store)
        {
            var name = new string('x', 8);
            store.Get<Account>(name).RoleTimes[1] = 7;
            store.Undo();
            return new(name);
        }
    }

    [Fact]
    public void A_damaged_file_is_detected_at_once_and_not_modified()
    {
        using (var file = System.IO.File.OpenWrite(File))
        {
            file.Position = 4096;
            file.Write(new byte[4000]);
        }
        var before = System.IO.File.ReadAllBytes(File);
        for (var i = 0; i < 2; i++)
            Assert.Throws<InvalidDataException>(() => HomeServer.Open(_folder));
        Assert.Equal(before, System.IO.File.ReadAllBytes(File));
    }

    [Fact]
    public void A_server_that_is_reopened_to_friends_keeps_its_ports()
    {
        var alone = Visit(open: false);
        Assert.Equal(alone.ToString(), Visit(open: false).ToString());
        var invitation = Visit(open: true);
        Assert.True(invitation.Server.Port == 4100 || IsTaken(4100));
        Assert.Equal(alone.Key, invitation.Key);
        foreach (var open in new[] { true, false, true })
            Assert.Equal(invitation.Server, Visit(open).Server);
        using (var other = new TcpListener(IPAddress.Any, invitation.Server.Port))
        {
            other.Start();
            Assert.NotEqual(invitation.Server, Visit(open: false).Server);
        }
        Assert.Equal(invitation.Server, Visit(open: true).Server);

        var last = alone with { Server = new("127.0.0.1", IPEndPoint.MaxPort) };
        System.IO.File.WriteAllText(Path.Combine(_folder.FullName, "home.txt"), last.ToString());
        Assert.Equal(IPEndPoint.MaxPort, Visit(open: false).Server.Port);

        HomeAddress Visit(bool open)
        {
            using var home = HomeServer.Open(_folder, open)!;
            using var guest = new TcpClient("127.0.0.1", home.PublicPort);
            home.Update();
            Assert.Equal(open, HomeServer.IsForFriends(_folder));
            return home.Invitation;
        }

        static bool IsTaken(int port) => IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners().Any(door => door.Port == port);
    }

    [Fact]
    public void A_server_keeps_the_ports_of_its_first_invitations()
    {
        UrlPort first;
        using (HomeServer.Open(_folder.CreateSubdirectory("neighbour"), open: true))
            first = Visit();

        // Another program may use the next port by now.
        using var other = new Socket(SocketType.Dgram, ProtocolType.Udp);
        other.Bind(new IPEndPoint(IPAddress.Any, first.Port + 1));
        Assert.Equal(first, Visit());

        // Another program has used the server's own port for a while.
        using (var taken = new TcpListener(IPAddress.Any, first.Port))
        {
            taken.Start();
            var second = Visit();
            Assert.NotEqual(first, second);
            Assert.Equal(second, Visit());
        }
        Assert.Equal(first, Visit());

        // Older files contain no port.
        using (var store = new Store(File))
        {
            store.Get<Certificate>("").Port = 0;
            store.Commit();
        }
        Assert.Equal(first, Visit());

        UrlPort Visit()
        {
            using var home = HomeServer.Open(_folder, open: true)!;
            return home.Invitation.Server;
        }
    }

    [Fact]
    public void A_server_that_cannot_store_its_certificate_only_accepts_local_players()
    {
        Run("CREATE TRIGGER full BEFORE INSERT ON record WHEN NEW.kind = 'Certificate' BEGIN SELECT RAISE(ABORT, 'No room'); END");
        Assert.Empty(Visit());
        Run("DROP TRIGGER full");
        var known = Visit();
        Assert.NotEmpty(known);
        Assert.Equal(known, Visit());

        byte[] Visit()
        {
            using var home = HomeServer.Open(_folder, open: true)!;
            home.Update();
            return home.CertificateDigest;
        }
    }

    [Fact]
    public void The_servers_owner_can_create_a_new_key_for_a_stolen_account()
    {
        const string known = "a secret that somebody else has found out";
        var folder = _folder.CreateSubdirectory("A house; Mode=Memory");
        using (var home = HomeServer.Open(folder)!)
        {
            Assert.Equal(Msg.RESULT.Success, SignIn(home, known));
            home.Store.Get<Account>("cat").Login.UsrName = "Cat";
            home.Store.Commit();
            Assert.Throws<InvalidDataException>(() => HomeServer.GiveBack(folder, "Cat"));
        }
        Assert.Contains("Cat", Assert.Throws<InvalidDataException>(() => HomeServer.GiveBack(folder, "Dog")).Message);
        var key = HomeServer.GiveBack(folder, "cat");

        using var again = HomeServer.Open(folder)!;
        Assert.Equal(Msg.RESULT.AuthenticFail, SignIn(again, known));
        Assert.Equal(Msg.RESULT.Success, SignIn(again, "a secret that only she can know, and new", key));
        Assert.Equal("Cat", again.Store.Get<Account>("cat").Login.UsrName);
    }

    public void Dispose() => _folder.Delete(recursive: true);

    private static Msg.RESULT SignIn(HomeServer home, string secret, string? key = null)
    {
        new HomeAddress(new("127.0.0.1", home.Port), home.Key, []).Choose();
        var ask = new Msg.CSReqLogin { ChannelUserId = "cat", AuthSDKCode = { ["token"] = secret } };
        if (key != null)
            ask.AuthSDKCode["key"] = key;
        var (link, answer) = (new TcpNetwork(), (Msg.RESULT?)null);
        link.Connect(new("127.0.0.1", home.Port), _ => link.SendNow(Envelope.Put(ask), reply => answer = reply?.Rsp.ErrCode));
        for (var i = 0; i < 2000 && answer == null; i++)
        {
            home.Update();
            link.Update();
            Thread.Sleep(1);
        }
        link.Disconnect();
        return answer!.Value;
    }

    private string? Run(string sql)
    {
        using var file = new SqliteConnection($"Data Source={File};Pooling=False");
        file.Open();
        using var command = file.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar() as string;
    }
}

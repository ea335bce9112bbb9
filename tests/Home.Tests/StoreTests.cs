using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using Skirmish.Transport;

namespace Skirmish.Home.Tests;

/// <summary>What somebody owns is still there, whatever has happened to the file.</summary>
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
    public void A_damaged_record_is_left_alone_and_takes_no_other_with_it()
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
    public void A_record_that_says_something_else_than_was_written_is_damaged_too()
    {
        Run("UPDATE record SET body = (SELECT body FROM record WHERE id = 'ben') WHERE id = 'ada'");
        using var store = new Store(File);
        Assert.Null(store.Find<Account>("ada"));
        Assert.Equal(8u, store.Find<Account>("ben")!.RoleTimes[1]);
    }

    [Fact]
    public void A_file_from_before_there_were_digests_is_read_and_gets_them()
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
    public void Friends_of_somebody_whose_record_is_damaged_come_in_as_ever_and_so_do_all_when_the_book_of_clans_is()
    {
        Run("DELETE FROM record");
        List<string> clans;
        using (var house = new House(new Store(File)))
        {
            house.Enter("cat");
            house.Ask(house.Enter("dan"), new Msg.CSReqFollowPlayer { Id = "cat" });
            clans = IdsOf(house);
        }
        Run("UPDATE record SET body = x'FFFF' WHERE id = 'cat' OR kind = 'ClanBook'");

        using (var house = new House(new Store(File)))
        {
            house.Enter("dan");
            Assert.Equal(clans, IdsOf(house));
        }

        static List<string> IdsOf(House house) => [.. Clans.All(house.Home).Select(clan => clan.Corps.Id).Order()];
    }

    [Fact]
    public void Whoever_was_refused_leaves_nothing_behind()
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
    public void A_damaged_file_is_noticed_at_once_and_stays_as_it_is()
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
    public void Friends_find_a_house_where_they_found_it_last_even_if_it_was_closed_to_them_meanwhile()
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
    public void A_house_stays_where_its_first_friends_have_found_it()
    {
        UrlPort first;
        using (HomeServer.Open(_folder.CreateSubdirectory("neighbour"), open: true))
            first = Visit();

        // Any program may have the next port by now.
        using var other = new Socket(SocketType.Dgram, ProtocolType.Udp);
        other.Bind(new IPEndPoint(IPAddress.Any, first.Port + 1));
        Assert.Equal(first, Visit());

        // One evening somebody else had the door itself.
        using (var taken = new TcpListener(IPAddress.Any, first.Port))
        {
            taken.Start();
            var second = Visit();
            Assert.NotEqual(first, second);
            Assert.Equal(second, Visit());
        }
        Assert.Equal(first, Visit());

        // Not every house has a note of it.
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
    public void A_house_without_room_for_its_certificate_opens_for_its_owner_and_friends_come_by_one_that_lasts()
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
    public void A_stolen_account_goes_back_to_whoever_gets_the_new_key_from_the_keeper()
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

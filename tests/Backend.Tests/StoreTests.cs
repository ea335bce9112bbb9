using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using Skirmish.Transport;

namespace Skirmish.Backend.Tests;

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
        using (var host = new TestHost(new Store(File)))
        {
            host.LogIn("cat");
            host.Request(host.LogIn("dan"), new Msg.CSReqFollowPlayer { Id = "cat" });
            clans = IdsOf(host);
        }
        Run("UPDATE record SET body = x'FFFF' WHERE id = 'cat' OR kind = 'ClanBook'");

        using (var host = new TestHost(new Store(File)))
        {
            host.LogIn("dan");
            Assert.Equal(clans, IdsOf(host));
        }

        static List<string> IdsOf(TestHost host) => [.. Clans.All(host.Server).Select(clan => clan.Corps.Id).Order()];
    }

    [Fact]
    public void Rejected_logins_store_nothing()
    {
        using var store = new Store(File);
        var name = StoreAndUndo(store);
        GC.Collect();
        Assert.False(name.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference StoreAndUndo(Store store)
        {
            var name = new string('x', 8);
            store.Get<Account>(name).RoleTimes[1] = 7;
            store.Rollback();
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
            Assert.Throws<InvalidDataException>(() => GameServer.Open(_folder));
        Assert.Equal(before, System.IO.File.ReadAllBytes(File));
    }

    [Fact]
    public void A_server_that_is_reopened_to_friends_keeps_its_ports()
    {
        var local = RunServer(open: false);
        Assert.Equal(local.ToString(), RunServer(open: false).ToString());
        var invitation = RunServer(open: true);
        Assert.True(invitation.Endpoint.Port == 4100 || IsTaken(4100));
        Assert.Equal(local.Key, invitation.Key);
        foreach (var open in new[] { true, false, true })
            Assert.Equal(invitation.Endpoint, RunServer(open).Endpoint);
        using (var other = new TcpListener(IPAddress.Any, invitation.Endpoint.Port))
        {
            other.Start();
            Assert.NotEqual(invitation.Endpoint, RunServer(open: false).Endpoint);
        }
        Assert.Equal(invitation.Endpoint, RunServer(open: true).Endpoint);

        var last = local with { Endpoint = new("127.0.0.1", IPEndPoint.MaxPort) };
        System.IO.File.WriteAllText(Path.Combine(_folder.FullName, "home.txt"), last.ToString());
        Assert.Equal(IPEndPoint.MaxPort, RunServer(open: false).Endpoint.Port);

        ServerAddress RunServer(bool open)
        {
            using var server = GameServer.Open(_folder, open)!;
            using var client = new TcpClient("127.0.0.1", server.PublicPort);
            server.Update();
            Assert.Equal(open, GameServer.IsForFriends(_folder));
            return server.Invitation;
        }

        static bool IsTaken(int port) =>
            IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners().Any(endpoint => endpoint.Port == port);
    }

    [Fact]
    public void A_server_keeps_the_ports_of_its_first_invitations()
    {
        UrlPort first;
        using (GameServer.Open(_folder.CreateSubdirectory("other"), open: true))
            first = RunServer();

        // Another program may use the next port by now.
        using var other = new Socket(SocketType.Dgram, ProtocolType.Udp);
        other.Bind(new IPEndPoint(IPAddress.Any, first.Port + 1));
        Assert.Equal(first, RunServer());

        // Another program has used the server's own port for a while.
        using (var otherProgram = new TcpListener(IPAddress.Any, first.Port))
        {
            otherProgram.Start();
            var second = RunServer();
            Assert.NotEqual(first, second);
            Assert.Equal(second, RunServer());
        }
        Assert.Equal(first, RunServer());

        // Older files contain no port.
        using (var store = new Store(File))
        {
            store.Get<Certificate>("").Port = 0;
            store.Commit();
        }
        Assert.Equal(first, RunServer());

        UrlPort RunServer()
        {
            using var server = GameServer.Open(_folder, open: true)!;
            return server.Invitation.Endpoint;
        }
    }

    [Fact]
    public void A_server_that_cannot_store_its_certificate_only_accepts_local_players()
    {
        Run("CREATE TRIGGER full BEFORE INSERT ON record WHEN NEW.kind = 'Certificate' BEGIN SELECT RAISE(ABORT, 'No room'); END");
        Assert.Empty(RunServer());
        Run("DROP TRIGGER full");
        var digest = RunServer();
        Assert.NotEmpty(digest);
        Assert.Equal(digest, RunServer());

        byte[] RunServer()
        {
            using var server = GameServer.Open(_folder, open: true)!;
            server.Update();
            return server.CertificateDigest;
        }
    }

    [Theory]
    [InlineData("key")]
    [InlineData("TavoId")]
    public void The_servers_owner_can_create_a_new_key_for_a_stolen_account(string credential)
    {
        const string stolen = "a secret that was stolen from the player";
        var folder = _folder.CreateSubdirectory("A server; Mode=Memory");
        using (var server = GameServer.Open(folder)!)
        {
            Assert.Equal(Msg.RESULT.Success, LogIn(server, stolen));
            server.Store.Get<Account>("cat").Login.UsrName = "Cat";
            server.Store.Commit();
            Assert.Throws<InvalidDataException>(() => GameServer.GiveBack(folder, "Cat"));
        }
        Assert.Contains("Cat", Assert.Throws<InvalidDataException>(() => GameServer.GiveBack(folder, "Dog")).Message);
        var key = GameServer.GiveBack(folder, "cat");

        using var again = GameServer.Open(folder)!;
        Assert.Equal(Msg.RESULT.AuthenticFail, LogIn(again, stolen));
        Assert.Equal(Msg.RESULT.Success, LogIn(again, "a new secret that only the player knows", (credential, key)));
        Assert.Equal("Cat", again.Store.Get<Account>("cat").Login.UsrName);
    }

    public void Dispose() => _folder.Delete(recursive: true);

    private static Msg.RESULT LogIn(GameServer server, string secret, (string Name, string Value)? key = null)
    {
        new ServerAddress(new("127.0.0.1", server.Port), server.Key, []).UseForConnections();
        var request = new Msg.CSReqLogin { ChannelUserId = "cat", AuthSDKCode = { ["token"] = secret } };
        if (key is var (name, value))
            request.AuthSDKCode[name] = value;
        var (network, result) = (new TcpNetwork(), (Msg.RESULT?)null);
        network.Connect(new("127.0.0.1", server.Port), _ => network.SendNow(Envelope.Wrap(request), reply => result = reply?.Rsp.ErrCode));
        for (var i = 0; i < 2000 && result == null; i++)
        {
            server.Update();
            network.Update();
            Thread.Sleep(1);
        }
        network.Disconnect();
        return result!.Value;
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

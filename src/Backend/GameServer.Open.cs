using System.Net;
using System.Security.Cryptography;
using Microsoft.Data.Sqlite;

namespace Skirmish.Backend;

/// <content>All clients on a machine share one server. The first client starts it, and the others read its address from a file.</content>
public sealed partial class GameServer
{
    private const int AnyPort = 0;

    // Fixed, so that firewall rules and invitations stay valid.
    private const int DefaultPort = 4100;
    private const int SqliteBusyError = 5;

    /// <summary>
    /// The address that players on other machines connect to. Without a network connection it is only valid on this machine.
    /// </summary>
    public ServerAddress Invitation =>
        new(new($"{Listeners.OwnAddresses().FirstOrDefault(IPAddress.Loopback)}", PublicPort), Key, CertificateDigest);

    /// <summary>The server's address for clients on this machine. Null if none was ever started.</summary>
    public static ServerAddress? Find(DirectoryInfo folder) => Read(folder) is { } address ? address with { Certificate = [] } : null;

    /// <summary>True if the running server accepts other machines, or if the last one did.</summary>
    public static bool IsForFriends(DirectoryInfo folder) => Read(folder) is { Certificate.Length: > 0 };

    /// <summary>Starts the server. Returns null if another client on this machine already runs it.</summary>
    /// <param name="open">Whether other machines may connect.</param>
    /// <exception cref="InvalidDataException">
    /// The database is damaged, was written by a newer version, or the disk is full. It is left unchanged.
    /// </exception>
    public static GameServer? Open(DirectoryInfo folder, bool open = false)
    {
        if (OpenStore(folder) is not { } store)
            return null;

        // Keep key and port, so that old invitations stay valid.
        var lastAddress = Find(folder);
        var key = lastAddress?.Key ?? RandomNumberGenerator.GetBytes(CsMsgCryptor.BlockSize);

        // 0 if invitations exist, but an older version did not store their port.
        var invitedPort = CertificateStore.PortOf(store) switch
        {
            null => DefaultPort, 0 => lastAddress?.Endpoint.Port ?? DefaultPort, { } known => known,
        };
        var lastPort = lastAddress?.Endpoint.Port ?? AnyPort;
        (int, bool)[] localOnly = [(lastPort, false), (AnyPort, false)];
        var server = Open(store, key, new(Path.Combine(folder.FullName, "cdn")),
            open ? [(invitedPort, true), (lastPort, true), (AnyPort, true), .. localOnly] : localOnly);
        var address = new ServerAddress(new(ServerAddress.Localhost, server.PublicPort), key, server.CertificateDigest);
        Utility.TryWriteDurably(AddressFile(folder), $"{address}");
        server.PrintInvitation();
        return server;
    }

    /// <summary>Returns a stolen account to its player: creates a new key, and revokes all other logins.</summary>
    /// <exception cref="InvalidDataException">The database cannot be read, or no account has this name.</exception>
    public static string GiveBack(DirectoryInfo folder, string name)
    {
        using var store = OpenStore(folder) ?? throw new InvalidDataException("The server is running. Close the game first.");
        var accounts = store.All<Account>();
        var names = accounts.Select(account => account.Login.UsrName).Where(other => other != "");

        // The thief may have changed the name slightly.
        var account = accounts.Find(account => TextRules.LookAlike(account.Login.UsrName, name))
            ?? throw new InvalidDataException($"There is no account with the name {name}. Existing names: {string.Join(", ", names)}.");
        var key = Authentication.CreateKey();
        Authentication.ReplaceKey(account, key);
        store.Commit();
        return key;
    }

    private static Store? OpenStore(DirectoryInfo folder)
    {
        try
        {
            folder.CreateSubdirectory("cdn");
            return new(Path.Combine(folder.FullName, "home.db"));
        }
        catch (SqliteException e) when (e.SqliteErrorCode == SqliteBusyError)
        {
            return null;
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw new InvalidDataException($"The accounts cannot be read: {e.Message}", e);
        }
    }

    // Tries one option after the other. The last ones accept only this machine: the player can then still play alone.
    private static GameServer Open(Store store, byte[] key, DirectoryInfo files, ReadOnlySpan<(int Port, bool Open)> options)
    {
        try
        {
            return new(store, key, files, options[0].Port, options[0].Open);
        }
        catch (Exception e) when (options.Length > 1)
        {
            if (options[0].Open && !options[1].Open)
                Log.Exception(e, "Cannot accept connections from other machines");
            return Open(store, key, files, options[1..]);
        }
        catch
        {
            store.Dispose();
            throw;
        }
    }

    private void PrintInvitation()
    {
        if (_certificate == null)
            return;
        CertificateStore.SavePort(Store, PublicPort);
        var address = Invitation;
        Console.WriteLine(address.Endpoint.Url == ServerAddress.Localhost
            ? "Friends can connect as soon as this machine has a network connection." : $"Friends can connect with --server {address}");
    }

    private static ServerAddress? Read(DirectoryInfo folder) => ServerAddress.Parse(Utility.SafeReadAllText(AddressFile(folder)));

    private static string AddressFile(DirectoryInfo folder) => Path.Combine(folder.FullName, "home.txt");
}

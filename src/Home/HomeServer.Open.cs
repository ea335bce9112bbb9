using System.Net;
using System.Security.Cryptography;
using Microsoft.Data.Sqlite;

namespace Skirmish.Home;

/// <content>One server for all windows of a machine: the first one opens it, the others find it.</content>
public sealed partial class HomeServer
{
    private const int AnyPort = 0;

    // For friends, whose ways through a firewall may depend on it.
    private const int UsualPort = 4100;
    private const int SqliteBusy = 5;

    /// <summary>The line with which a friend in the same network comes in, if others may. Without a network it leads no further than here.</summary>
    public HomeAddress Invitation => new(new($"{Doors.OwnAddresses().FirstOrDefault(IPAddress.Loopback)}", FrontPort), Key, CertificateDigest);

    /// <summary>The way in, for whoever may read the player's files.</summary>
    public static HomeAddress? Find(DirectoryInfo folder) => Read(folder) is { } address ? address with { Certificate = [] } : null;

    /// <summary>Friends may come into the house that is open now, or was open last.</summary>
    public static bool IsForFriends(DirectoryInfo folder) => Read(folder) is { Certificate.Length: > 0 };

    /// <summary>Null when another window has it open.</summary>
    /// <param name="open">Other machines may connect too.</param>
    /// <exception cref="InvalidDataException">
    /// The accounts are damaged, a newer game has written them, or there is no room on the disk. They stay as they are.
    /// </exception>
    public static HomeServer? Open(DirectoryInfo folder, bool open = false)
    {
        if (OpenStore(folder) is not { } store)
            return null;

        // Whoever was invited once finds the way again.
        var last = Find(folder);
        var key = last?.Key ?? RandomNumberGenerator.GetBytes(CsMsgCryptor.BlockSize);
        var friendsPort = Identity.PortOf(store) switch { null => UsualPort, 0 => last?.Server.Port ?? UsualPort, { } known => known };
        var lastPort = last?.Server.Port ?? AnyPort;
        (int, bool)[] alone = [(lastPort, false), (AnyPort, false)];
        var home = Open(store, key, new(Path.Combine(folder.FullName, "cdn")),
            open ? [(friendsPort, true), (lastPort, true), (AnyPort, true), .. alone] : alone);
        var address = new HomeAddress(new(HomeAddress.Localhost, home.FrontPort), key, home.CertificateDigest);
        Utility.TryKeepText(AddressFile(folder), $"{address}");
        home.Invite();
        return home;
    }

    /// <summary>For somebody whose account is in wrong hands: nobody comes in under his name any more but with this key.</summary>
    /// <exception cref="InvalidDataException">The accounts cannot be read now, or nobody has this name.</exception>
    public static string GiveBack(DirectoryInfo folder, string name)
    {
        using var store = OpenStore(folder) ?? throw new InvalidDataException("The house is open. Close the game first.");
        var people = store.All<Account>();

        // Whoever has stolen the account may have changed its name.
        var account = people.Find(account => Words.LookAlike(account.Login.UsrName, name)) ?? throw new InvalidDataException(
            $"Nobody here is called {name}, only {string.Join(", ", people.Select(account => account.Login.UsrName).Where(other => other != ""))}.");
        var key = Keys.Make();
        Keys.Replace(account, key);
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
        catch (SqliteException e) when (e.SqliteErrorCode == SqliteBusy)
        {
            return null;
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw new InvalidDataException($"The accounts cannot be read: {e.Message}", e);
        }
    }

    // The first of the ports that nobody else has. Whoever cannot let friends in can still play alone.
    private static HomeServer Open(Store store, byte[] key, DirectoryInfo files, ReadOnlySpan<(int Port, bool Open)> ways)
    {
        try
        {
            return new(store, key, files, ways[0].Port, ways[0].Open);
        }
        catch (Exception e) when (ways.Length > 1)
        {
            if (ways[0].Open && !ways[1].Open)
                Log.Exception(e, "Friends cannot come in");
            return Open(store, key, files, ways[1..]);
        }
        catch
        {
            store.Dispose();
            throw;
        }
    }

    private void Invite()
    {
        if (_certificate == null)
            return;
        Identity.NotePort(Store, FrontPort);
        var line = Invitation;
        Console.WriteLine(line.Server.Url == HomeAddress.Localhost
            ? "Friends can come in as soon as this machine is in a network." : $"Friends come in with --server {line}");
    }

    private static HomeAddress? Read(DirectoryInfo folder) => HomeAddress.Parse(Utility.SafeReadAllText(AddressFile(folder)));

    private static string AddressFile(DirectoryInfo folder) => Path.Combine(folder.FullName, "home.txt");
}

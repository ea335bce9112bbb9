using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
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

    /// <summary>The line with which a friend in the same network comes in, if others may.</summary>
    public HomeAddress Invitation => new(new($"{OwnAddresses().FirstOrDefault(IPAddress.Loopback)}", FrontPort), Key, Identity.DigestOf(Store));

    /// <summary>The way in, for whoever may read the player's files.</summary>
    public static HomeAddress? Find(DirectoryInfo folder) => HomeAddress.Parse(Utility.SafeReadAllText(AddressFile(folder)));

    /// <summary>Null when another window has it open.</summary>
    /// <param name="open">Other machines may connect too.</param>
    /// <exception cref="InvalidDataException">
    /// The accounts are damaged, a newer game has written them, or there is no room on the disk. They stay as they are.
    /// </exception>
    public static HomeServer? Open(DirectoryInfo folder, bool open = false)
    {
        DirectoryInfo files;
        Store store;
        try
        {
            files = folder.CreateSubdirectory("cdn");
            store = new(Path.Combine(folder.FullName, "home.db"));
        }
        catch (SqliteException e) when (e.SqliteErrorCode == SqliteBusy)
        {
            return null;
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw new InvalidDataException($"The accounts cannot be read: {e.Message}", e);
        }

        // Whoever was invited once finds the way again.
        var last = Find(folder);
        var key = last?.Key ?? RandomNumberGenerator.GetBytes(CsMsgCryptor.BlockSize);
        var lastPort = last?.Server.Port ?? AnyPort;
        var home = Open(store, key, files, open ? [UsualPort, lastPort, AnyPort] : [lastPort, AnyPort], open);
        Utility.TryWriteAllText(AddressFile(folder), new HomeAddress(new(HomeAddress.Localhost, home.FrontPort), key, []).ToString());
        return home;
    }

    // The first of the ports that nobody else has.
    private static HomeServer Open(Store store, byte[] key, DirectoryInfo files, ReadOnlySpan<int> ports, bool open)
    {
        try
        {
            return new(store, key, files, ports[0], open);
        }
        catch (SocketException) when (ports.Length > 1)
        {
            return Open(store, key, files, ports[1..], open);
        }
    }

    private static IEnumerable<IPAddress> OwnAddresses() =>
        NetworkInterface.GetAllNetworkInterfaces()
            .Where(network => network.OperationalStatus == OperationalStatus.Up)
            .SelectMany(network => network.GetIPProperties().UnicastAddresses)
            .Select(address => address.Address)
            .Where(address => address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(address));

    private static string AddressFile(DirectoryInfo folder) => Path.Combine(folder.FullName, "home.txt");
}

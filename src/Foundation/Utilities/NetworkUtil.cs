using System.Net;
using System.Net.Sockets;
using System.Text.RegularExpressions;

namespace Skirmish.Foundation;

/// <summary>Addresses of hosts and pages.</summary>
public static partial class NetworkUtil
{
    /// <summary>The address to connect to for a host.</summary>
    public static string GetIpV6(string hostOrHostName) => hostOrHostName;

    public static string FinalUrl(string url) => url;

    /// <summary>Whether four groups of digits stand somewhere in the text; how large they are is not looked at.</summary>
    public static bool IsIPAdress(string str) => FourNumbers.IsMatch(str);

    /// <summary>
    /// The last address the name service knows for a host, empty when it knows none; null without a name or on a machine
    /// without IPv6.
    /// </summary>
    public static string? GetIPV6Adress(string hostName)
    {
        if (!Socket.OSSupportsIPv6 || string.IsNullOrEmpty(hostName))
            return null;

        var address = "";
        try
        {
            var found = Dns.GetHostAddresses(hostName)
                .LastOrDefault(ip => ip.AddressFamily is AddressFamily.InterNetwork or AddressFamily.InterNetworkV6);
            address = found?.ToString() ?? "";
        }
        catch (SocketException e)
        {
            Log.Warning($"GetIPAddress error: {e.Message}");
        }
        Log.Info($"---connectIP--- {address}");
        return address;
    }

    /// <summary>
    /// Whether an address that came from outside may be handed to the system's browser. Others can start programs.
    /// </summary>
    public static bool IsWebAddress(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    [GeneratedRegex(@"\b\d{1,3}\.\d{1,3}\.\d{1,3}\.\d{1,3}\b")]
    private static partial Regex FourNumbers { get; }
}

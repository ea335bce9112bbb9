using System.Net;
using System.Net.Sockets;
using System.Text.RegularExpressions;

namespace Skirmish.Foundation;

/// <summary>Utilities for network addresses and URLs.</summary>
public static partial class NetworkUtil
{
    public static string GetIpV6(string hostOrHostName) => hostOrHostName;

    public static string FinalUrl(string url) => url;

    /// <summary>True if the text contains four groups of digits like an IPv4 address. Their range is not checked.</summary>
    public static bool IsIPAdress(string str) => FourNumbers.IsMatch(str);

    /// <summary>
    /// Returns the last address that DNS returns for the host, or an empty string if there is none. Returns null if the name is
    /// empty or the machine does not support IPv6.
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

    /// <summary>True if the URL may be opened in the browser. URLs with schemes other than HTTP could start programs.</summary>
    public static bool IsWebAddress(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    [GeneratedRegex(@"\b\d{1,3}\.\d{1,3}\.\d{1,3}\.\d{1,3}\b")]
    private static partial Regex FourNumbers { get; }
}

using System.Text;

namespace Skirmish.Foundation;

/// <summary>The settings in the packaged file <c>app.txt</c>, and platform permissions.</summary>
public static class AppUtil
{
    private static readonly Lazy<Dictionary<string, string>> Values = new(() =>
    {
        var values = new Dictionary<string, string>();

        // Decoded first, because editors and shells on Windows also write UTF-16, or a byte order mark.
        new ByteReader(Encoding.UTF8.GetBytes(Package.ReadText("app.txt") ?? "")).ReadDictionary(values);
        return values;
    });

    public enum PermissionType { RECORD_AUDIO, COUNT }

    public static int GetVersionCode() => Device.VersionCode;

    /// <summary>The server to connect to instead of the built-in one, as an invitation like that of <c>--server</c>.</summary>
    public static string GetServerUrlPort() => Find("ServerUrlPort") ?? "";

    /// <summary>Where replays and pictures are downloaded if the server does not specify an address.</summary>
    public static string GetDefaultCdnUrl() => Find("DefaultCdnUrl") ?? "";

    public static string GetBuildChannelId() => Find("BuildChannelId") ?? "vrn";

    public static string GetDownloadChannelId() => Find("DownloadChannelId") ?? "vrn";

    /// <summary>The game's id at the service that collects statistics.</summary>
    public static string GetStatisticsAppId() => Find("StatisticsAppId") ?? "";

    /// <summary>
    /// The game's registration with a publisher, as JSON: <c>PublisherConfig = {"AppId": "123456", "ConsumerKey": "…", …}</c>. If empty,
    /// players cannot log in with an account of the publisher.
    /// </summary>
    public static string GetPublisherConfig() => Find("PublisherConfig") ?? "";

    public static string? GetWxShareConfig() => Find("WxShareConfig");

    public static string? GetQqShareConfig() => Find("QqShareConfig");

    /// <summary>Names of the splash images, separated by ";".</summary>
    public static string GetSplashList() => Find("SplashList") ?? "";

    /// <summary>Always true: desktop systems ask the player when the device is opened.</summary>
    public static bool CheckPlatformPermission(PermissionType t) => true;

    private static string? Find(string key) => Values.Value.GetValueOrDefault(key);
}

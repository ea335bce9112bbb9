using System.Globalization;

namespace Skirmish.Client;

/// <summary>The session of the last login, the URLs of the content delivery network (CDN), and the time of installation.</summary>
public static class AppConst
{
    private const string InstallTimeKey = "APP_INSTALL_TIME";
    private const string InstallTimeFormat = "yyyyMMddHHmmss";

    public static string LoginSessionId { get; set; } = "";

    /// <summary>The player's id on the platform.</summary>
    public static string AuthId => AccountPayBridge.Instance.ChannelUserId;
    public static Msg.CHANELTYPE LoginChannelType => (Msg.CHANELTYPE)AccountPayBridge.Instance.CurrentChannelId;

    /// <summary>False after the player has logged out: the title screen then does not log in automatically.</summary>
    public static bool AccountAutoLogin { get; set; } = true;

    /// <summary>The base URL of downloaded files, pictures and replays, and its fallback.</summary>
    public static string CdnUrl { get; set; } = "";
    public static string ReserveCdnUrl { get; set; } = "";

    /// <summary>When the game was first started on this machine.</summary>
    public static DateTime InstallTime
    {
        get
        {
            var culture = CultureInfo.InvariantCulture;
            if (DateTime.TryParseExact(Settings.GetText(InstallTimeKey), InstallTimeFormat, culture, DateTimeStyles.None, out var time))
                return time;
            Settings.Set(InstallTimeKey, DateTime.Now.ToString(InstallTimeFormat, culture));
            return DateTime.Now;
        }
    }

    public static TimeSpan InstallPassTime => DateTime.Now - InstallTime;

    /// <summary>Stores the URLs that the server has sent.</summary>
    public static void SetCdnUrls(Msg.CSRspResourceVersionCheck files)
    {
        (CdnUrl, ReserveCdnUrl) = (files.Cdn, files.SlaveCdn);
        (FileDownloadMgr.Instance.CDNBaseUrl, FileDownloadMgr.Instance.CDNReserveUrl) = (files.Cdn, files.SlaveCdn);
    }

    public static void ClearSession() => LoginSessionId = "";
}

using System.Globalization;

namespace Skirmish.Client;

/// <summary>The session of the last sign-in, the addresses of the content network, and when the game was installed.</summary>
public static class AppConst
{
    private const string InstallTimeKey = "APP_INSTALL_TIME";
    private const string InstallTimeFormat = "yyyyMMddHHmmss";

    public static string LoginSessionId { get; set; } = "";
    public static string AuthId { get; set; } = "";

    /// <summary>The player need not be asked before he signs in again.</summary>
    public static bool AccountAutoLogin { get; set; } = true;

    /// <summary>Where files, pictures and records of battles are, and where else.</summary>
    public static string CdnUrl { get; set; } = "";
    public static string ReserveCdnUrl { get; set; } = "";

    /// <summary>When the game ran here for the first time.</summary>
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

    /// <summary>The server says where they are.</summary>
    public static void FindFiles(Msg.CSRspResourceVersionCheck files)
    {
        (CdnUrl, ReserveCdnUrl) = (files.Cdn, files.SlaveCdn);
        (FileDownloadMgr.Instance.CDNBaseUrl, FileDownloadMgr.Instance.CDNReserveUrl) = (files.Cdn, files.SlaveCdn);
    }

    public static void ClearSession() => LoginSessionId = "";
}

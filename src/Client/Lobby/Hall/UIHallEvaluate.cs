using System.Globalization;

namespace Skirmish.Client;

/// <summary>
/// Asks the player to review the game, after he has risen in the league. Each time it waits twice as long, and who has agreed is
/// not asked again.
/// </summary>
[ResourceConfig("UI/Hall/UIHallEvaluate")]
public sealed class UIHallEvaluate : UIMenu<UIHallEvaluate>
{
    private const string ShowTimeKey = "REVIEW_SHOW_TIME";
    private const string ShowCountKey = "REVIEW_SHOW_COUNT";
    private const string AgreeKey = "REVIEW_AGREE";
    private const string Pattern = "yyyyMMddHHmmss";

    /// <summary>Something good has just happened: the player may like to review the game.</summary>
    public static bool WantShow { get; set; }

    /// <summary>Where players write about the game; empty: nowhere.</summary>
    private static string Page => GlobalConfig.Instance.ReviewPage;

    private static DateTime LastShowTime => DateTime.TryParseExact(
        Settings.GetText(ShowTimeKey), Pattern, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time)
        ? time
        : DateTime.MinValue;

    public static bool IsTime()
    {
        var pause = GlobalConfig.Instance.ReviewWindowShowItvlSec * Math.Pow(2, Settings.GetInt(ShowCountKey));
        return WantShow && Settings.GetInt(AgreeKey) == 0 && Page != "" && pause > 0
            && (DateTime.Now - LastShowTime).TotalSeconds > pause && AppConst.InstallPassTime.TotalSeconds > pause;
    }

    protected override void Initialize()
    {
        WantShow = false;
        Settings.Set(ShowTimeKey, DateTime.Now.ToString(Pattern, CultureInfo.InvariantCulture));
        Settings.Set(ShowCountKey, Settings.GetInt(ShowCountKey) + 1);
    }

    [Control]
    private void OnClickAgree()
    {
        Settings.Set(AgreeKey, 1);
        Close();
        Browser.Open(Page);
    }
}

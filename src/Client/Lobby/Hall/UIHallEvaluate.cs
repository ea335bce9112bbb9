using System.Globalization;

namespace Skirmish.Client;

/// <summary>
/// Asks the player to review the game after they have reached a new league rank. The interval doubles each time. Players who have agreed
/// are not asked again.
/// </summary>
[ResourceConfig("UI/Hall/UIHallEvaluate")]
public sealed class UIHallEvaluate : UIMenu<UIHallEvaluate>
{
    private const string ShowTimeKey = "REVIEW_SHOW_TIME";
    private const string ShowCountKey = "REVIEW_SHOW_COUNT";
    private const string AgreeKey = "REVIEW_AGREE";
    private const string TimeFormat = "yyyyMMddHHmmss";

    /// <summary>Set after a success, when the player is likely to write a good review.</summary>
    public static bool WantShow { get; set; }

    private static DateTime LastShowTime => DateTime.TryParseExact(
        Settings.GetText(ShowTimeKey), TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time)
        ? time
        : DateTime.MinValue;

    public static bool ShouldShow()
    {
        var interval = GlobalConfig.Instance.ReviewWindowShowItvlSec * Math.Pow(2, Settings.GetInt(ShowCountKey));
        return WantShow && Settings.GetInt(AgreeKey) == 0 && interval > 0 && AccountPayBridge.Instance.HasReviewWindow()
            && (DateTime.Now - LastShowTime).TotalSeconds > interval && AppConst.InstallPassTime.TotalSeconds > interval;
    }

    protected override void Initialize()
    {
        WantShow = false;
        Settings.Set(ShowTimeKey, DateTime.Now.ToString(TimeFormat, CultureInfo.InvariantCulture));
        Settings.Set(ShowCountKey, Settings.GetInt(ShowCountKey) + 1);
    }

    [Control]
    private void OnClickAgree()
    {
        Settings.Set(AgreeKey, 1);
        Close();
        AccountPayBridge.Instance.ShowReviewWindow();
    }
}

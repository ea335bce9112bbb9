namespace Skirmish.Client;

/// <summary>Opens the web pages for streaming and for watching streams.</summary>
[ResourceConfig("UI/Hall/UIHallLiveShow")]
public sealed class UIHallLiveShow : UIMenu<UIHallLiveShow>
{
    /// <summary>True if the pages are configured.</summary>
    public static bool IsOffered => Config is { TagShowLiveStream: true, LiveStreamShowUrl: not "", LiveStreamWatchUrl: not "" };

    private static GlobalConfig Config => GlobalConfig.Instance;

    [Control]
    private void LiveShowCallBack() => Browser.Open(Config.LiveStreamShowUrl);

    [Control]
    private void LiveWatchCallBack() => Browser.Open(Config.LiveStreamWatchUrl);
}

namespace Skirmish.Client;

/// <summary>Opens web pages where players stream battles, and where others watch them.</summary>
[ResourceConfig("UI/Hall/UIHallLiveShow")]
public sealed class UIHallLiveShow : UIMenu<UIHallLiveShow>
{
    /// <summary>This edition of the game knows such pages.</summary>
    public static bool IsOffered => Config is { TagShowLiveStream: true, LiveStreamShowUrl: not "", LiveStreamWatchUrl: not "" };

    private static GlobalConfig Config => GlobalConfig.Instance;

    [Control]
    private void LiveShowCallBack() => Browser.Open(Config.LiveStreamShowUrl);

    [Control]
    private void LiveWatchCallBack() => Browser.Open(Config.LiveStreamWatchUrl);
}

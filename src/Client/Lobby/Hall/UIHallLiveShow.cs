namespace Skirmish.Client;

/// <summary>Leads to the pages where players show their battles to others, and where others watch them.</summary>
[ResourceConfig("UI/Hall/UIHallLiveShow")]
public sealed class UIHallLiveShow : UIMenu<UIHallLiveShow>
{
    private static GlobalConfig Config => GlobalConfig.Instance;

    /// <summary>Where this edition of the game knows no such pages, battles are on the noticeboard, to be watched again.</summary>
    public static void Open()
    {
        if (Config is { TagShowLiveStream: true, LiveStreamShowUrl: not "", LiveStreamWatchUrl: not "" })
            ShowPopup();
        else
            HallState.Go(HallMomentsState.Name);
    }

    [Control]
    private void LiveShowCallBack() => Browser.Open(Config.LiveStreamShowUrl);

    [Control]
    private void LiveWatchCallBack() => Browser.Open(Config.LiveStreamWatchUrl);
}

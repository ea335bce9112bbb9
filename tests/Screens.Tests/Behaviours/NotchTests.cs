namespace Skirmish.Screens.Tests.Behaviours;

public sealed class NotchTests : ScreenTest
{
    private static readonly Func<ScreenOrientation> DefaultRead = ScreenOrientationMonitor.Read;
    private static readonly Func<float> DefaultReadNotch = ScreenOrientationMonitor.ReadNotch;

    /// <summary>The layout of a screen with the camera on its left side.</summary>
    [Theory]
    [InlineData(UINotchAdjust.AdjustMode.Size, ScreenOrientation.LandscapeLeft, "140 50")]
    [InlineData(UINotchAdjust.AdjustMode.Size, ScreenOrientation.LandscapeRight, "100 50")]
    [InlineData(UINotchAdjust.AdjustMode.StretchSize, ScreenOrientation.LandscapeLeft, "660 50")]
    [InlineData(UINotchAdjust.AdjustMode.StretchSize, ScreenOrientation.Portrait, "700 50")]
    public void The_layout_avoids_the_cameras_notch(UINotchAdjust.AdjustMode mode, ScreenOrientation orientation, string size)
    {
        ScreenOrientationMonitor.Read = () => orientation;
        ScreenOrientationMonitor.ReadNotch = () => 40 * Display.Size.X / UISystem.Instance.SceneNode.Rectangle!.Size.X;
        var container = Add<Image>("Around", Screen, 0, 0, 900, 540).SceneNode;
        var part = Add<Image>("Part", container, 0, 0, 100, 50).SceneNode.Rectangle!;
        if (mode == UINotchAdjust.AdjustMode.StretchSize)
            (part.AnchorMin, part.AnchorMax) = (new(0, 0.5f), new(1, 0.5f));
        part.SceneNode.SetActive(false);
        var adjust = part.SceneNode.Add<UINotchAdjust>();
        (adjust.Orientation, adjust.Mode, adjust.OrgVal) = (ScreenOrientation.LandscapeLeft, mode, 100);
        part.SceneNode.SetActive(true);
        Assert.Equal(size, $"{part.Size.X:0} {part.Size.Y:0}");
    }

    public override void Dispose()
    {
        (ScreenOrientationMonitor.Read, ScreenOrientationMonitor.ReadNotch) = (DefaultRead, DefaultReadNotch);
        base.Dispose();
    }
}

namespace Skirmish.Screens;

// Unreachable: for phones with a camera in their display
/// <summary>Moves a part of a screen away from the notch of the display.</summary>
public sealed class UINotchAdjust : Component
{
    public enum AdjustMode { Size, Pos, StretchSize }

    /// <summary>
    /// The device orientation in which the notch covers this part. In the mode StretchSize, it also applies to the opposite
    /// orientation.
    /// </summary>
    public ScreenOrientation Orientation;
    public AdjustMode Mode;

    /// <summary>Size, position or margin without a notch.</summary>
    public float OrgVal;
    public float Scale = 1;

    protected override void OnEnable()
    {
        ScreenOrientationMonitor.Instance.OrientationChangeCallback += Refresh;
        Refresh();
    }

    protected override void OnDisable()
    {
        if (ScreenOrientationMonitor.HasInstance)
            ScreenOrientationMonitor.Instance.OrientationChangeCallback -= Refresh;
    }

    private static bool IsWide(ScreenOrientation orientation) =>
        orientation is ScreenOrientation.LandscapeLeft or ScreenOrientation.LandscapeRight;

    private void Refresh()
    {
        if (Orientation == ScreenOrientation.Unknown || SceneNode.Rectangle is not { } box)
            return;
        var (current, isWide) = (ScreenOrientationMonitor.Read(), IsWide(Orientation));
        var isCovered = current == Orientation || (Mode == AdjustMode.StretchSize && current != default && IsWide(current) == isWide);
        var notch = isCovered ? ScreenOrientationMonitor.ReadNotch() * Scale * UnitsPerPixel : 0;
        var (startMargin, endMargin) = current is ScreenOrientation.LandscapeLeft or ScreenOrientation.PortraitUpsideDown
            ? (notch, 0f)
            : (0f, notch);
        switch (Mode)
        {
            case AdjustMode.Size:
                box.Resize(WithCoordinate(isWide, box.Size, OrgVal + notch));
                break;
            case AdjustMode.Pos:
                box.AnchoredPosition = WithCoordinate(isWide, box.AnchoredPosition, OrgVal + startMargin - endMargin);
                break;
            case AdjustMode.StretchSize:
                box.SetOffsets(
                    WithCoordinate(isWide, box.OffsetMin, OrgVal + startMargin),
                    WithCoordinate(isWide, box.OffsetMax, -OrgVal - endMargin));
                break;
        }
    }

    private static float UnitsPerPixel => UISystem.Instance.SceneNode.Rectangle!.Size.X / Display.Size.X;

    private static Vector2 WithCoordinate(bool isWide, Vector2 original, float value) =>
        isWide ? new(value, original.Y) : new(original.X, value);
}

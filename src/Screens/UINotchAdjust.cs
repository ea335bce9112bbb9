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

    private static bool IsWide(ScreenOrientation held) =>
        held is ScreenOrientation.LandscapeLeft or ScreenOrientation.LandscapeRight;

    private void Refresh()
    {
        if (Orientation == ScreenOrientation.Unknown || SceneNode.Rectangle is not { } box)
            return;
        var (held, isWide) = (ScreenOrientationMonitor.Read(), IsWide(Orientation));
        var isInTheWay = held == Orientation || (Mode == AdjustMode.StretchSize && held != default && IsWide(held) == isWide);
        var notch = isInTheWay ? ScreenOrientationMonitor.ReadNotch() * Scale * UnitsPerPixel : 0;
        var (atStart, atEnd) = held is ScreenOrientation.LandscapeLeft or ScreenOrientation.PortraitUpsideDown
            ? (notch, 0f)
            : (0f, notch);
        switch (Mode)
        {
            case AdjustMode.Size:
                box.Resize(Along(isWide, box.Size, OrgVal + notch));
                break;
            case AdjustMode.Pos:
                box.AnchoredPosition = Along(isWide, box.AnchoredPosition, OrgVal + atStart - atEnd);
                break;
            case AdjustMode.StretchSize:
                box.SetOffsets(Along(isWide, box.OffsetMin, OrgVal + atStart), Along(isWide, box.OffsetMax, -OrgVal - atEnd));
                break;
        }
    }

    private static float UnitsPerPixel => UISystem.Instance.SceneNode.Rectangle!.Size.X / Display.Size.X;

    private static Vector2 Along(bool isWide, Vector2 before, float value) =>
        isWide ? new(value, before.Y) : new(before.X, value);
}

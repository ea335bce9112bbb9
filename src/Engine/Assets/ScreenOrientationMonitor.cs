using static SDL.SDL3;

namespace Skirmish.Engine;

/// <summary>Which way the screen is held.</summary>
public enum ScreenOrientation { Unknown, LandscapeLeft, LandscapeRight, Portrait, PortraitUpsideDown }

/// <summary>Tells when the screen was turned.</summary>
[AutoCreateSingleton]
public sealed class ScreenOrientationMonitor : MonoSingleton<ScreenOrientationMonitor>
{
    private ScreenOrientation _curOrientation;

    public event Action? OrientationChangeCallback;

    /// <summary>Asked once a frame.</summary>
    public static Func<ScreenOrientation> Read { get; set; } =
        () => Display.Window == null ? default : (ScreenOrientation)SDL_GetCurrentDisplayOrientation(SDL_GetPrimaryDisplay());

    /// <summary>How much of an edge the display's camera takes, in pixels.</summary>
    public static Func<float> ReadNotch { get; set; } = () => Display.Window?.Notch ?? 0;

    protected override void Initialize() => _curOrientation = Read();

    protected override void OnLateUpdate()
    {
        var orientation = Read();
        if (orientation == _curOrientation)
            return;
        _curOrientation = orientation;
        Guard.RunAll(OrientationChangeCallback);
    }
}

using static SDL.SDL3;

namespace Skirmish.Engine;

/// <summary>The orientation of the device.</summary>
public enum ScreenOrientation { Unknown, LandscapeLeft, LandscapeRight, Portrait, PortraitUpsideDown }

/// <summary>Raises an event when the device is rotated.</summary>
[AutoCreateSingleton]
public sealed class ScreenOrientationMonitor : MonoSingleton<ScreenOrientationMonitor>
{
    private ScreenOrientation _curOrientation;

    public event Action? OrientationChangeCallback;

    /// <summary>Reads the current orientation. Called once per frame.</summary>
    public static Func<ScreenOrientation> Read { get; set; } =
        () => Display.Window == null ? default : (ScreenOrientation)SDL_GetCurrentDisplayOrientation(SDL_GetPrimaryDisplay());

    /// <summary>Reads the size of the display's notch, in pixels.</summary>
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

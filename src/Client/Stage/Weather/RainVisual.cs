/*
 * Connects the simulated rain to a pooled ScreenRain under the camera's node. The density is
 * copied once at construction, the wind velocity again on each Changed call.
 */
namespace Skirmish.Client;

/// <summary>The rain of a battle, in front of the camera.</summary>
public sealed class RainVisual : IVisual
{
    private readonly Rain _rain;
    private readonly ScreenRain _screen;

    private RainVisual(Rain rain, ScreenRain screen)
    {
        (_rain, _screen) = (rain, screen);
        _screen.Camera = GameWorld.Instance.GameCamera.CtrlCamera;
        _screen.DropDensity = _screen.RippleDensity = FixedMath.FixToFloat(rain.Density);
        // Comes last, because Refresh does nothing without a camera and computes the rates from
        // the densities.
        Changed();
    }

    /// <summary>Returns null if the template does not exist.</summary>
    public static RainVisual? Create(Rain rain)
    {
        var node = GameObjectPoolMgr.Alloc(GameConfig.Instance.Weather.RainRes, GameWorld.Instance.GameCamera.CtrlCamera.SceneNode);
        return node && node.Get<ScreenRain>() is { } screen ? new(rain, screen) : null;
    }

    public void Changed()
    {
        _screen.ExtVel = new(_rain.ExtVel.ToVector2(), 0);
        // ScreenWeather's own update only notices a new display size or camera height, not a new
        // velocity.
        _screen.Refresh();
    }

    public void Release() => GameObjectPoolMgr.Recycle(_screen.SceneNode);
}

/*
 * Passes the battle's wind to a pooled ScreenWindObj under the camera's node. The density is read
 * once at construction, the velocity there and on each Changed call.
 */
namespace Skirmish.Client;

/// <summary>The wind of a battle, in front of the camera.</summary>
public sealed class WindVisual : IVisual
{
    private readonly Wind _wind;
    private readonly ScreenWindObj _screen;

    private WindVisual(Wind wind, ScreenWindObj screen)
    {
        (_wind, _screen) = (wind, screen);
        _screen.Camera = GameWorld.Instance.GameCamera.CtrlCamera;
        _screen.Density = FixedMath.FixToFloat(wind.ObjDensity);
        // Comes last, because Refresh does nothing until Camera is set, and Fit needs the density.
        Changed();
    }

    /// <summary>Returns null if the template does not exist.</summary>
    public static WindVisual? Create(Wind wind)
    {
        var node = GameObjectPoolMgr.Alloc(GameConfig.Instance.Weather.WindObjRes, GameWorld.Instance.GameCamera.CtrlCamera.SceneNode);
        return node && node.Get<ScreenWindObj>() is { } screen ? new(wind, screen) : null;
    }

    public void Changed()
    {
        _screen.Velocity = _wind.CurrentVel.ToVector2();
        // Without this call, a new velocity would wait until the display size or camera height
        // changes.
        _screen.Refresh();
    }

    public void Release() => GameObjectPoolMgr.Recycle(_screen.SceneNode);
}

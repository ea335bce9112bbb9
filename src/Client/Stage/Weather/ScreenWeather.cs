namespace Skirmish.Client;

/// <summary>Base class of weather in front of a camera. Its particles always cover the whole view.</summary>
public abstract class ScreenWeather : Component
{
    // Size of the area with particles, relative to the view.
    private const float AreaScale = 1.5f;

    /// <summary>Converts the product of two half extents to the area.</summary>
    protected const float AreaFactor = 4;

    public Camera? Camera { get; set; }

    private (Vector2 Screen, float HalfHeight) _fitted;

    public void Refresh()
    {
        if (!Camera)
            return;

        _fitted = (Display.Size, Camera.HalfHeight);
        var height = Camera.HalfHeight * AreaScale;
        Fit(new(height * Display.Size.X / Display.Size.Y, height));
    }

    /// <param name="halfExtent">Half extent of the area with particles, in world units.</param>
    protected abstract void Fit(Vector2 halfExtent);

    protected override void OnUpdate()
    {
        if (Camera && _fitted != (Display.Size, Camera.HalfHeight))
            Refresh();
    }
}

namespace Skirmish.Client;

/// <summary>Weather in front of a camera. It is fitted to the picture anew when that changes, or when the weather does.</summary>
public abstract class ScreenWeather : Component
{
    // The particles come from beyond the picture.
    private const float Beyond = 1.5f;
    protected const float PerUnit = 4;

    public Camera? Camera { get; set; }

    private (Vector2 Screen, float HalfHeight) _fitted;

    public void Refresh()
    {
        if (!Camera)
            return;

        _fitted = (Display.Size, Camera.HalfHeight);
        var height = Camera.HalfHeight * Beyond;
        Fit(new(height * Display.Size.X / Display.Size.Y, height));
    }

    /// <param name="half">Half the size of the part of the world that shall have weather.</param>
    protected abstract void Fit(Vector2 half);

    protected override void OnUpdate()
    {
        if (Camera && _fitted != (Display.Size, Camera.HalfHeight))
            Refresh();
    }
}

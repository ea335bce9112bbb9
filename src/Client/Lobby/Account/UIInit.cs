namespace Skirmish.Client;

/// <summary>A splash screen. Each picture fades in from its own background colour, and back to it.</summary>
[ResourceConfig("UI/Common/UIInit")]
public sealed class UIInit : UIMenu<UIInit>
{
    public Image Splash;
    public Image Background;

    // The elapsed fraction of the display time.
    private float _ratio = 1;
    private float _showTime = 1;

    /// <summary>Shows the picture in its original size, or scaled down to the height of the window.</summary>
    public void ShowSplash(Texture picture, float showTime)
    {
        Splash.Sprite = new(picture);
        _ratio = 0;
        _showTime = showTime;
        Background.Color = GetCornerColor(picture);
        var size = new Vector2(picture.Width, picture.Height);
        Splash.SceneNode.Rectangle!.SizeDelta = size * Math.Min(1, Background.SceneNode.Rectangle!.Size.Y / size.Y);
    }

    // The average colour of the corners.
    private static Color GetCornerColor(Texture picture)
    {
        var (right, top) = (picture.Width - 1, picture.Height - 1);
        Color[] corners =
            [picture.GetPixel(0, 0), picture.GetPixel(right, 0), picture.GetPixel(0, top), picture.GetPixel(right, top)];
        var alpha = corners.Average(corner => corner.a);
        return new(Average(corner => corner.r), Average(corner => corner.g), Average(corner => corner.b));

        float Average(Func<Color, float> component) => corners.Average(component) * alpha;
    }

    protected override void OnLateUpdate()
    {
        _ratio = Math.Min(1, _ratio + Clock.DeltaTime / _showTime);
        Splash.Color = Color.White with { a = Math.Clamp(1.5f - Math.Abs(3 * _ratio - 1.5f), 0, 1) };
    }
}

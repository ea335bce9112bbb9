namespace Skirmish.Screens;

/// <summary>Scrolls a tiled texture over an image.</summary>
public sealed class RawImageUvAnimation : Component
{
    /// <summary>Size of one tile, in screen units.</summary>
    public Vector2 FullSize = new(100, 100);

    /// <summary>In screen units per second.</summary>
    public Vector2 Speed;

    public float TimeScale = 1;

    private Picture? _picture;

    protected override void OnCreate() => _picture = SceneNode.Get<Picture>();

    protected override void OnUpdate()
    {
        if (!_picture)
            return;

        var corner = _picture.Part.Min - Speed * Clock.DeltaTime * TimeScale / FullSize;
        var size = _picture.SceneNode.Rectangle!.Rect.Size / FullSize;
        _picture.Part = new(corner.X % 1, corner.Y % 1, size.X, size.Y);
    }
}

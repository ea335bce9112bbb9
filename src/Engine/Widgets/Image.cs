namespace Skirmish.Engine;

/// <summary>
/// Draws a sprite that fills the node's rectangle. If the sprite has a border, it is nine-sliced. Without a sprite, draws a plain
/// box.
/// </summary>
[AddedFor("Sprite")]
public sealed class Image : Graphic, ISized
{
    public Sprite? Sprite { get; set; }

    /// <summary>Repeats the sprite instead of stretching it.</summary>
    public bool Tiled { get; set; }

    /// <summary>If set, only a part of the sprite is visible, see <see cref="FillAmount"/>.</summary>
    public FillMethod? Fill { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float FillAmount { get; set; } = 1;

    /// <summary>Reverses the fill direction. A radial fill becomes clockwise.</summary>
    public bool FillBack { get; set; }

    /// <summary>Start angle of a radial fill, in degrees counterclockwise from the right.</summary>
    public float FillStart { get; set; } = 90;

    /// <summary>Keeps the aspect ratio of the sprite. A part of the rectangle may remain empty.</summary>
    public bool KeepAspect { get; set; }

    /// <summary>Covers the rectangle with the center of the image, in its original size or larger. For backgrounds.</summary>
    public bool Cover { get; set; }

    /// <summary>
    /// Pointer events pass through parts whose alpha value is lower than this. Only for images that are stretched as a whole.
    /// </summary>
    public float HitAlpha { get; set; }

    private Sprite SpriteOrBox => Sprite ? Sprite : Shapes.Box;

    /// <summary>Resizes the rectangle to the size of the sprite.</summary>
    public void SetNativeSize()
    {
        if (Sprite && SceneNode.Rectangle)
            SceneNode.Rectangle.Resize(Sprite.Rect.Size);
    }

    // The minimum size of a nine-sliced sprite is that of its borders.
    Vector2 ISized.PreferredSize(float width) =>
        !Sprite ? default
        : Sprite.Border == default ? Sprite.Rect.Size
        : new(Sprite.Border.X + Sprite.Border.Z, Sprite.Border.Y + Sprite.Border.W);

    protected override void Draw(in Brush brush, in Rect box)
    {
        var sprite = SpriteOrBox;
        var area = KeepAspect ? box.Fit(sprite.Rect.Size) : box;
        if (ResolvedMaterial.Circle)
            brush.Circle(sprite, area);
        else if (Fill is { } method)
            brush.Filled(sprite, area, method, FillAmount, FillBack, FillStart);
        else if (Cover)
            brush.Picture(sprite.Texture, box, CenterOf(box.Size / sprite.Rect.Size));
        else if (Tiled)
            brush.Tiled(sprite, area, sprite.Rect.Size);
        else if (sprite.Border != default)
            brush.Sliced(sprite, area);
        else
            brush.Sprite(sprite, area);
    }

    protected override bool IsSolid(Vector2 position) =>
        HitAlpha <= 0 || !Sprite || PixelAt(Sprite, position).a >= HitAlpha;

    /// <summary>Returns the visible part of the image, in texture coordinates from 0 to 1.</summary>
    /// <param name="relativeSize">The size of the rectangle relative to the image.</param>
    private static Rect CenterOf(Vector2 relativeSize)
    {
        var part = relativeSize / Math.Max(1, Math.Max(relativeSize.X, relativeSize.Y));
        return new((1 - part.X) / 2, (1 - part.Y) / 2, part.X, part.Y);
    }

    private static Color PixelAt(Sprite sprite, Vector2 position)
    {
        var pixel = sprite.Rect.Min + position * sprite.Rect.Size;
        return sprite.Texture.GetPixel((int)pixel.X, (int)pixel.Y);
    }
}

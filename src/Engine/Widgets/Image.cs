namespace Skirmish.Engine;

/// <summary>
/// A sprite as large as the node's rectangle. One with a border keeps the border's width. Without a sprite it is a plain box.
/// </summary>
[AddedFor("Sprite")]
public sealed class Image : Graphic, ISized
{
    public Sprite? Sprite { get; set; }

    /// <summary>Repeats the sprite in its own size instead of stretching it.</summary>
    public bool Tiled { get; set; }

    /// <summary>Shows only a share of the sprite, in this way.</summary>
    public FillMethod? Fill { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float FillAmount { get; set; } = 1;

    /// <summary>Fills from the other side, and so turns clockwise.</summary>
    public bool FillBack { get; set; }

    /// <summary>Where a radial fill begins, in degrees, counter-clockwise from the right.</summary>
    public float FillStart { get; set; } = 90;

    /// <summary>Keeps the sprite's proportions and leaves the rest of the rectangle free.</summary>
    public bool KeepAspect { get; set; }

    /// <summary>Shows the middle of a picture in its own size, enlarged only where the rectangle is larger: for backgrounds.</summary>
    public bool Cover { get; set; }

    /// <summary>Pointers go through where the sprite covers less than this.</summary>
    public float HitAlpha { get; set; }

    private Sprite Shown => Sprite ? Sprite : Shapes.Box;

    /// <summary>Makes the rectangle as large as the sprite.</summary>
    public void SetNativeSize()
    {
        if (Sprite && SceneNode.Rectangle)
            SceneNode.Rectangle.Resize(Sprite.Rect.Size);
    }

    // What is made to be stretched needs no more than its border.
    Vector2 ISized.WantedSize(float width) =>
        !Sprite ? default
        : Sprite.Border == default ? Sprite.Rect.Size
        : new(Sprite.Border.X + Sprite.Border.Z, Sprite.Border.Y + Sprite.Border.W);

    protected override void Draw(in Brush brush, in Rect box)
    {
        var sprite = Shown;
        var place = KeepAspect ? box.Fit(sprite.Rect.Size) : box;
        if (Look.Circle)
            brush.Circle(sprite, place);
        else if (Fill is { } method)
            brush.Filled(sprite, place, method, FillAmount, FillBack, FillStart);
        else if (Cover)
            brush.Picture(sprite.Texture, box, Middle(box.Size / sprite.Rect.Size));
        else if (Tiled)
            brush.Tiled(sprite, place, sprite.Rect.Size);
        else if (sprite.Border != default)
            brush.Sliced(sprite, place);
        else
            brush.Sprite(sprite, place);
    }

    protected override bool IsSolid(Vector2 share) =>
        HitAlpha <= 0 || !Sprite || PixelAt(Sprite, share).a >= HitAlpha;

    /// <param name="wanted">How much larger than the picture the rectangle is.</param>
    private static Rect Middle(Vector2 wanted)
    {
        var part = wanted / Math.Max(1, Math.Max(wanted.X, wanted.Y));
        return new((1 - part.X) / 2, (1 - part.Y) / 2, part.X, part.Y);
    }

    private static Color PixelAt(Sprite sprite, Vector2 share)
    {
        var place = sprite.Rect.Min + share * sprite.Rect.Size;
        return sprite.Texture.GetPixel((int)place.X, (int)place.Y);
    }
}

namespace Skirmish.Engine;

/// <summary>A texture, or a part of it, as large as the node's rectangle.</summary>
public sealed class Picture : Graphic, ISized
{
    public Texture? Texture { get; set; }

    /// <summary>From 0 to 1; beyond that the texture is repeated.</summary>
    public Rect Part { get; set; } = new(0, 0, 1, 1);

    /// <summary>Keeps the texture's proportions and leaves the rest of the rectangle free.</summary>
    public bool KeepAspect { get; set; }

    private Vector2 TextureSize => Texture ? new(Texture.Width, Texture.Height) : default;

    /// <summary>Makes the rectangle as large as the texture.</summary>
    public void SetNativeSize()
    {
        if (Texture && SceneNode.Rectangle)
            SceneNode.Rectangle.Resize(TextureSize);
    }

    Vector2 ISized.WantedSize(float width) => TextureSize;

    protected override void Draw(in Brush brush, in Rect box)
    {
        if (!Texture)
            brush.Sprite(Shapes.Box, box);
        else
            brush.Picture(Texture, KeepAspect ? box.Fit(TextureSize * Part.Size) : box, Part);
    }
}

namespace Skirmish.Engine;

/// <summary>Draws a texture, or a part of it, that fills the node's rectangle.</summary>
public sealed class Picture : Graphic, ISized
{
    public Texture? Texture { get; set; }

    /// <summary>The visible part in texture coordinates from 0 to 1. The texture is repeated beyond that range.</summary>
    public Rect Part { get; set; } = new(0, 0, 1, 1);

    /// <summary>Keeps the aspect ratio of the texture. A part of the rectangle may remain empty.</summary>
    public bool KeepAspect { get; set; }

    private Vector2 TextureSize => Texture ? new(Texture.Width, Texture.Height) : default;

    /// <summary>Resizes the rectangle to the size of the texture.</summary>
    public void SetNativeSize()
    {
        if (Texture && SceneNode.Rectangle)
            SceneNode.Rectangle.Resize(TextureSize);
    }

    Vector2 ISized.PreferredSize(float width) => TextureSize;

    protected override void Draw(in Brush brush, in Rect box)
    {
        if (!Texture)
            brush.Sprite(Shapes.Box, box);
        else
            brush.Picture(Texture, KeepAspect ? box.Fit(TextureSize * Part.Size) : box, Part);
    }
}

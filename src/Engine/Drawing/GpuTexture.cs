using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>A texture on the graphics card: a page of the atlas, a single image, or a render target.</summary>
internal sealed class GpuTexture(int width, int height, SKBitmap? pixels)
{
    public readonly int Width = width;
    public readonly int Height = height;

    /// <summary>Null if the pixels only exist on the graphics card.</summary>
    public SKBitmap? Pixels { get; private set; } = pixels;

    /// <summary>True if it is a render target of a camera.</summary>
    public bool IsTarget { get; init; }

    /// <summary>True if the pixels can be discarded after the upload, because they can be created again.</summary>
    public bool CanDiscardPixels { get; init; }

    /// <summary>True if no pixel is transparent.</summary>
    public bool Opaque { get; init; }

    /// <summary>The transparent parts of a large image. Null if there are none.</summary>
    public TransparentAreas? TransparentAreas { get; init; }

    /// <summary>If true, the texture is repeated beyond its edges.</summary>
    public bool Repeat { get; init; }

    /// <summary>False to disable texture filtering, so that pixels keep sharp edges.</summary>
    public bool Smooth { get; init; } = true;

    public GlTexture? Handle { get; set; }

    /// <summary>For pages of the atlas: the frame in which the page was created.</summary>
    public int CreatedAt { get; init; } = int.MaxValue;

    /// <summary>The frame in which the texture was last used.</summary>
    public int LastDrawn { get; set; } = Clock.Frame;

    public GpuTexture(SKBitmap pixels) : this(pixels.Width, pixels.Height, pixels) { }

    /// <summary>True if the texture no longer exists on the graphics card. All images on it must be created again.</summary>
    public bool IsDiscarded { get => field || (CanDiscardPixels && Handle is { Batch.IsClosed: true }); set; }

    /// <summary>Called after the upload.</summary>
    public void DiscardPixels()
    {
        if (!CanDiscardPixels)
            return;
        Pixels?.Dispose();
        Pixels = null;
    }
}

/// <summary>An OpenGL texture. It is freed when the object is garbage collected.</summary>
internal sealed class GlTexture(Batch batch, uint name)
{
    public readonly Batch Batch = batch;
    public readonly uint Name = name;

    ~GlTexture() => Batch.DeleteLater(Name);

    /// <summary>Frees the texture without waiting for the garbage collector, which rarely runs in the lobby.</summary>
    public void Free()
    {
        GC.SuppressFinalize(this);
        Batch.DeleteLater(Name);
    }
}

/// <summary>An area of a texture. Coordinates on it range from 0 to 1, starting at the lower left corner.</summary>
internal readonly record struct TextureArea(GpuTexture Texture, Vector2 Origin, Vector2 Size)
{
    /// <summary>The bounding rectangle of the visible pixels, from 0 to 1. The rest does not have to be drawn.</summary>
    public Rect VisibleBounds { get; init; } = Brush.Whole;

    public static TextureArea Of(GpuTexture texture, SKRectI area)
    {
        var scale = new Vector2(1f / texture.Width, 1f / texture.Height);
        return new(texture, new Vector2(area.Left, area.Bottom) * scale, new Vector2(area.Width, -area.Height) * scale);
    }

    public static TextureArea Whole(GpuTexture texture) => Of(texture, new(0, 0, texture.Width, texture.Height));

    public Vector2 At(Vector2 position) => Origin + position * Size;
}

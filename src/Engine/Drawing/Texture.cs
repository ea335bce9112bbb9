using SDL;
using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>
/// A picture to draw with. Its pixels stay readable; in which size and where they lie on the card is the engine's affair.
/// </summary>
public partial class Texture : EngineObject
{
    private const long MostPixels = 4096 * 4096;

    private SKBitmap? _pixels;

    /// <summary>Transparent at first.</summary>
    public Texture(int width, int height) : this(Math.Max(width, 1), Math.Max(height, 1), null) { }

    internal Texture(SKBitmap pixels) : this(pixels.Width, pixels.Height, pixels) { }

    private protected Texture(int width, int height, SKBitmap? pixels) => (Width, Height, _pixels) = (width, height, pixels);

    /// <summary>The size that sprites and places on the picture count in.</summary>
    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>The edges that keep their width when a sprite of the whole picture is stretched: left, bottom, right, top.</summary>
    public Vector4 Border { get; private protected init; }

    internal SKBitmap Pixels => _pixels ??= PaintAt(1);

    /// <summary>From a PNG, JPEG, WebP or SVG file; null, with a line in the log, if it is none.</summary>
    public static Texture? Decode(byte[] file, string name)
    {
        if (file.AsSpan().TrimStart("\uFEFF \r\n\t"u8).StartsWith("<"u8))
            return VectorTexture.Parse(file, name);

        var texture = new Texture(1, 1) { ObjectName = name };
        return texture.Load(file) ? texture : null;
    }

    /// <summary>Takes over picture and size of a file. A damaged one changes nothing.</summary>
    public bool Load(byte[] file)
    {
        using var codec = SKCodec.Create(new MemoryStream(file));
        var (width, height) = (codec?.Info.Width ?? 0, codec?.Info.Height ?? 0);

        // A small file can be a picture that fills the memory.
        var pixels = codec is null || (long)width * height > MostPixels ? null : new SKBitmap(PixelInfo(width, height));
        if (pixels is null || codec!.GetPixels(pixels.Info, pixels.GetPixels()) != SKCodecResult.Success)
        {
            Log.Error($"{ObjectName} is no picture, or a damaged one");
            return false;
        }

        (Width, Height, _pixels) = (pixels.Width, pixels.Height, pixels);
        Apply();
        return true;
    }

    /// <summary>A picture of its own from a part of this one, counted from the lower left corner.</summary>
    public Texture Cut(Rect part)
    {
        var pixels = Blank((int)part.width, (int)part.height);
        using var canvas = new SKCanvas(pixels);
        canvas.DrawBitmap(Pixels, -part.x, part.y + part.height - Height, Sampling);
        return new(pixels);
    }

    public byte[] ToPng()
    {
        using var data = Pixels.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>Row 0 is the lowest.</summary>
    public Color GetPixel(int x, int y)
    {
        var c = Pixels.GetPixel(x, Height - 1 - y);
        return Color.FromBytes(c.Red, c.Green, c.Blue, c.Alpha);
    }

    /// <summary>Row 0 is the lowest. What was written shows after <see cref="Apply"/>.</summary>
    public void SetPixel(int x, int y, Color color) => Pixels.SetPixel(x, Height - 1 - y, color.ToSkia());

    public void Apply() => Spots.Clear();

    /// <summary>For the desktop. It shares the pixels and belongs to whoever asks.</summary>
    internal unsafe SDL_Surface* ToSurface() => SDL3.SDL_CreateSurfaceFrom(
        Pixels.Width, Pixels.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, Pixels.GetPixels(), Pixels.RowBytes);

    internal static SKImageInfo PixelInfo(int width, int height) =>
        new(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);

    private protected static SKBitmap Blank(int width, int height) => new(PixelInfo(width, height), SKBitmapAllocFlags.ZeroPixels);

    private protected override void Die()
    {
        _pixels = null;
        Spots.Clear();
    }
}

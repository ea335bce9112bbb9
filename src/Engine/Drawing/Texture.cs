using SDL;
using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>
/// An image. Its pixels can be read and written. The engine chooses its resolution and its location on the graphics card.
/// </summary>
public partial class Texture : EngineObject
{
    private const long MaxPixels = 4096 * 4096;

    private SKBitmap? _pixels;

    /// <summary>Creates a transparent image.</summary>
    public Texture(int width, int height) : this(Math.Max(width, 1), Math.Max(height, 1), null) { }

    internal Texture(SKBitmap pixels) : this(pixels.Width, pixels.Height, pixels) { }

    private protected Texture(int width, int height, SKBitmap? pixels) => (Width, Height, _pixels) = (width, height, pixels);

    /// <summary>The size in pixels, for sprites and texture coordinates.</summary>
    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>The borders that keep their width when the whole image is stretched: left, bottom, right, top.</summary>
    public Vector4 Border { get; private protected init; }

    internal SKBitmap Pixels => _pixels ??= RenderAt(1);

    /// <summary>Decodes a PNG, JPEG, WebP or SVG file. Returns null and logs an error if the file is invalid.</summary>
    public static Texture? Decode(byte[] file, string name)
    {
        if (file.AsSpan().TrimStart("\uFEFF \r\n\t"u8).StartsWith("<"u8))
            return VectorTexture.Parse(file, name);

        var texture = new Texture(1, 1) { ObjectName = name };
        return texture.Load(file) ? texture : null;
    }

    /// <summary>Replaces the image and its size. Returns false, without a change, if the file is invalid.</summary>
    public bool Load(byte[] file)
    {
        using var codec = SKCodec.Create(new MemoryStream(file));
        var (width, height) = (codec?.Info.Width ?? 0, codec?.Info.Height ?? 0);

        // Protection against decompression bombs.
        var pixels = codec is null || (long)width * height > MaxPixels ? null : new SKBitmap(PixelInfo(width, height));
        if (pixels is null || codec!.GetPixels(pixels.Info, pixels.GetPixels()) != SKCodecResult.Success)
        {
            Log.Error($"{ObjectName} is damaged or has an unsupported image format");
            return false;
        }

        (Width, Height, _pixels) = (pixels.Width, pixels.Height, pixels);
        Apply();
        return true;
    }

    /// <summary>Copies a part of the image. Coordinates start at the lower left corner.</summary>
    public Texture Cut(Rect part)
    {
        var pixels = CreateBlank((int)part.width, (int)part.height);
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

    /// <summary>Row 0 is the lowest. Changes become visible after <see cref="Apply"/> was called.</summary>
    public void SetPixel(int x, int y, Color color) => Pixels.SetPixel(x, Height - 1 - y, color.ToSkia());

    public void Apply() => Areas.Clear();

    /// <summary>Creates an SDL surface that shares the pixels. The caller must free it.</summary>
    internal unsafe SDL_Surface* ToSurface() => SDL3.SDL_CreateSurfaceFrom(
        Pixels.Width, Pixels.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, Pixels.GetPixels(), Pixels.RowBytes);

    internal static SKImageInfo PixelInfo(int width, int height) =>
        new(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);

    private protected static SKBitmap CreateBlank(int width, int height) => new(PixelInfo(width, height), SKBitmapAllocFlags.ZeroPixels);

    private protected override void FreeResources()
    {
        _pixels = null;
        Areas.Clear();
    }
}

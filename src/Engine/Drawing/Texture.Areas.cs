using System.Runtime.InteropServices;
using SkiaSharp;

namespace Skirmish.Engine;

public partial class Texture
{
    private const int MaxAtlasSize = 256;

    private protected readonly Dictionary<int, TextureArea> Areas = [];
    private int _atlasVersion;

    /// <summary>If true, the texture is repeated beyond its edges.</summary>
    public bool Repeat { get; set => Set(ref field, value); }

    /// <summary>False to disable texture filtering, so that pixels keep sharp edges.</summary>
    public bool Smooth { get; set => Set(ref field, value); } = true;

    /// <summary>True if one resolution is enough for all sizes.</summary>
    internal bool OneSize { get; init; }

    /// <summary>The step of the highest resolution that is rendered.</summary>
    private protected virtual int MaxStep => 0;

    /// <summary>
    /// Starts a new atlas page if the current one is more than half full, so that the following images are packed together. Otherwise
    /// this happens when a page is full, which causes a long frame.
    /// </summary>
    public static void StartAtlasPage() => Atlas.StartPageIfHalfFull();

    /// <summary>
    /// Returns the image's area on a texture, rendered for this scale. Resolutions are cached in steps of √2, so that an image is
    /// never drawn much smaller than it was rendered. Only valid until the end of the frame.
    /// </summary>
    internal virtual TextureArea At(float scale)
    {
        if (_atlasVersion != Atlas.Version)
        {
            foreach (var (cachedStep, cachedArea) in Areas)
            {
                if (cachedArea.Texture.IsDiscarded)
                    Areas.Remove(cachedStep);
            }
            _atlasVersion = Atlas.Version;
        }
        var step = Smooth && !OneSize ? Math.Min(StepOf(scale), MaxStep) : 0;
        if (!Areas.TryGetValue(step, out var area))
            return CreateArea(step);
        return Atlas.IsOnOldPage(area) ? Areas[step] = Atlas.MoveToCurrentPage(area) : area;
    }

    private protected virtual TextureArea CreateArea(int step) => Store(step, RenderAt(ScaleOf(step)));

    private protected TextureArea Store(int step, SKBitmap pixels)
    {
        var small = Math.Max(pixels.Width, pixels.Height) <= MaxAtlasSize && !Repeat && Smooth;
        if (small)
        {
            Areas[step] = Atlas.Add(pixels);
            if (pixels != _pixels)
                pixels.Dispose();
            return Areas[step];
        }

        // Removes resolutions of large images that are no longer visible.
        foreach (var (cachedStep, area) in Areas)
        {
            if (area.Texture.LastDrawn < Clock.Frame - 1)
                Areas.Remove(cachedStep);
        }
        var opaque = IsOpaque(pixels);
        return Areas[step] = TextureArea.Whole(new(pixels)
        {
            Repeat = Repeat, Smooth = Smooth, Opaque = opaque, TransparentAreas = opaque ? null : TransparentAreas.Find(pixels),
            CanDiscardPixels = pixels != _pixels,
        }) with { VisibleBounds = opaque ? Brush.Whole : TransparentAreas.BoundsOfVisible(pixels) };
    }

    private static bool IsOpaque(SKBitmap pixels) =>
        !MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()).ContainsAnyInRange(0u, 0xFEFFFFFFu);

    private protected virtual SKBitmap RenderAt(float scale)
    {
        if (_pixels is null)
            return CreateBlank(Width, Height);
        return scale == 1 ? _pixels : _pixels.Resize(PixelInfo(Scaled(Width, scale), Scaled(Height, scale)), Sampling) ?? _pixels;
    }

    private protected static readonly SKSamplingOptions Sampling = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private protected static int Scaled(int size, float scale) => Math.Max((int)MathF.Ceiling(size * scale), 1);

    private protected static float ScaleOf(int step) => MathF.Pow(2, step / 2f);

    // The step is 2 * log2(scale), rounded up. The factor prevents rounding up for a scale of exactly 1.
    private protected static int StepOf(float scale) =>
        Math.Clamp(Math.ILogB(scale * scale * 0.999f) + 1, -12, 12);

    private void Set(ref bool field, bool value)
    {
        if (field == value)
            return;
        field = value;
        Apply();
    }
}

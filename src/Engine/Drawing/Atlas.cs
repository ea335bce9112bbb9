using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>
/// Packs small images, shapes and glyphs into a few large textures, so that they can be drawn with one call. Callers must be able
/// to create their image again: if there are too many pages, those that are no longer visible are discarded between two frames,
/// and <see cref="Version"/> changes.
/// </summary>
internal static class Atlas
{
    public const int PageSize = 2048;

    private const int MaxPages = 2;

    // Images are not moved between pages that were created within this number of frames.
    private const int PageGroupFrames = 5;

    private static readonly SKSamplingOptions Nearest = new(SKFilterMode.Nearest);
    private static readonly SKPaint Overwrite = new() { BlendMode = SKBlendMode.Src };
    private static readonly List<AtlasPage> Pages = [];

    public static int Version { get; private set; }

    /// <summary>Allocates an area and paints it. The origin is its upper left corner.</summary>
    public static TextureArea Add<T>(int width, int height, T content, Action<SKCanvas, T> paint)
    {
        var area = Allocate(width, height);
        return Pages[^1].Paint(area, content, paint);
    }

    /// <summary>Repeats the edge pixels around the image, so that there are no seams between tiles.</summary>
    public static TextureArea Add(SKBitmap picture)
    {
        var (width, height) = (picture.Width + 2, picture.Height + 2);
        return WithoutBorder(width, height, Add(width, height, picture, static (canvas, picture) =>
        {
            canvas.DrawBitmap(picture, SKRect.Create(picture.Width + 2, picture.Height + 2), Nearest, Overwrite);
            canvas.DrawBitmap(picture, 1, 1, Nearest, Overwrite);
        })) with { VisibleBounds = TransparentAreas.BoundsOfVisible(picture) };
    }

    /// <summary>
    /// True if the image is on an older page than the current one. Visible images are moved from there, so that images that are
    /// visible at the same time are on the same page.
    /// </summary>
    public static bool IsOnOldPage(TextureArea image) => Pages.Count > 1 && Pages[^1].CreatedAt - image.Texture.CreatedAt > PageGroupFrames;

    /// <summary>Copies the image, including its border, to the current page.</summary>
    public static TextureArea MoveToCurrentPage(TextureArea image)
    {
        var size = Vector2.Abs(image.Size) * PageSize;
        var (width, height) = ((int)MathF.Round(size.X) + 2, (int)MathF.Round(size.Y) + 2);
        var corner = image.Origin + new Vector2(0, image.Size.Y);
        var (left, top) = ((int)MathF.Round(corner.X * PageSize) - 1, (int)MathF.Round(corner.Y * PageSize) - 1);
        var area = Allocate(width, height);
        return WithoutBorder(width, height, Pages[^1].Copy(area, image.Texture, left, top)) with { VisibleBounds = image.VisibleBounds };
    }

    /// <summary>Starts a new page if the last one is half full, so that the following images are on the same page.</summary>
    public static void StartPageIfHalfFull()
    {
        if (Pages.Count > 0 && Pages[^1].IsHalfFull)
            Pages.Add(new());
    }

    /// <summary>Only searches the last page, so that images that appear together are on the same page.</summary>
    private static SKRectI Allocate(int width, int height)
    {
        if (Pages.Count > 0 && Pages[^1].Allocate(width, height) is { } area)
            return area;
        Pages.Add(new());
        return Allocate(width, height);
    }

    // The area without its border pixels.
    private static TextureArea WithoutBorder(int width, int height, TextureArea outer)
    {
        var edge = outer.Size / new Vector2(width, height);
        return outer with { Origin = outer.Origin + edge, Size = outer.Size - 2 * edge };
    }

    /// <summary>Called when the graphics context was destroyed.</summary>
    public static void Reset()
    {
        Pages.Clear();
        Version++;
    }

    /// <summary>
    /// Discards pages that are no longer visible. Must be called between frames, when no pending draw calls use them.
    /// </summary>
    public static void DiscardUnusedPages()
    {
        for (var i = 0; Pages.Count > MaxPages && i < Pages.Count - 1;)
        {
            if (Pages[i].IsShown)
            {
                i++;
                continue;
            }
            Pages[i].FreeTexture();
            Pages.RemoveAt(i);
            Version++;
        }
    }
}

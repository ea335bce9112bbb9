using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>
/// Small pictures, white shapes and glyphs lie together on a few sheets, so that neighbours on the screen are drawn in one
/// call. Whoever puts something here keeps the means to do it again: when too many sheets are full, those that are not shown
/// any more go between two frames, and <see cref="Edition"/> tells that some places are void.
/// </summary>
internal static class Atlas
{
    public const int PageSize = 2048;

    private const int MostPages = 2;

    // Pages begun within so few frames hold what appeared together.
    private const int Together = 5;

    private static readonly SKSamplingOptions Nearest = new(SKFilterMode.Nearest);
    private static readonly SKPaint Over = new() { BlendMode = SKBlendMode.Src };
    private static readonly List<AtlasPage> Pages = [];

    public static int Edition { get; private set; }

    /// <summary>Finds room and has it painted, with the origin at its upper left corner.</summary>
    public static Spot Add<T>(int width, int height, T what, Action<SKCanvas, T> paint)
    {
        var area = FindRoom(width, height);
        return Pages[^1].Paint(area, what, paint);
    }

    /// <summary>The edge pixels are repeated around the picture, so that tiles side by side show no seam.</summary>
    public static Spot Add(SKBitmap picture)
    {
        var (width, height) = (picture.Width + 2, picture.Height + 2);
        return Inner(width, height, Add(width, height, picture, static (canvas, picture) =>
        {
            canvas.DrawBitmap(picture, SKRect.Create(picture.Width + 2, picture.Height + 2), Nearest, Over);
            canvas.DrawBitmap(picture, 1, 1, Nearest, Over);
        })) with { Shown = Gaps.Around(picture) };
    }

    /// <summary>
    /// It lies on an older page than what was painted last. Things that are shown leave such pages: whatever was shown before,
    /// neighbours on the screen lie together.
    /// </summary>
    public static bool IsLeftBehind(Spot spot) => Pages.Count > 1 && Pages[^1].BegunAt - spot.Sheet.BegunAt > Together;

    /// <summary>Copies it to the page that is being filled, with the pixels around it.</summary>
    public static Spot Bring(Spot spot)
    {
        var size = Vector2.Abs(spot.Size) * PageSize;
        var (width, height) = ((int)MathF.Round(size.X) + 2, (int)MathF.Round(size.Y) + 2);
        var corner = spot.Origin + new Vector2(0, spot.Size.Y);
        var (left, top) = ((int)MathF.Round(corner.X * PageSize) - 1, (int)MathF.Round(corner.Y * PageSize) - 1);
        var area = FindRoom(width, height);
        return Inner(width, height, Pages[^1].Copy(area, spot.Sheet, left, top)) with { Shown = spot.Shown };
    }

    /// <summary>Begins a page unless the last one has much room, so that none begins in the middle of what comes now.</summary>
    public static void MakeRoom()
    {
        if (Pages.Count > 0 && Pages[^1].IsHalfFull)
            Pages.Add(new());
    }

    /// <summary>On the last page. Only that one is filled: what appears together lies together.</summary>
    private static SKRectI FindRoom(int width, int height)
    {
        if (Pages.Count > 0 && Pages[^1].Find(width, height) is { } area)
            return area;
        Pages.Add(new());
        return FindRoom(width, height);
    }

    // All but the outermost pixels.
    private static Spot Inner(int width, int height, Spot spot)
    {
        var edge = spot.Size / new Vector2(width, height);
        return spot with { Origin = spot.Origin + edge, Size = spot.Size - 2 * edge };
    }

    /// <summary>The card has lost everything.</summary>
    public static void Lose()
    {
        Pages.Clear();
        Edition++;
    }

    /// <summary>Between frames, when nothing that waits to be drawn lies here. What is shown keeps its page.</summary>
    public static void GiveUpWhenFull()
    {
        for (var i = 0; Pages.Count > MostPages && i < Pages.Count - 1;)
        {
            if (Pages[i].IsShown)
            {
                i++;
                continue;
            }
            Pages[i].GiveUp();
            Pages.RemoveAt(i);
            Edition++;
        }
    }
}

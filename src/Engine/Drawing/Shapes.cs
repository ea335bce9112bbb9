using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>
/// White shapes that can be tinted. They are on the same texture page as the glyphs, so they do not need additional draw calls.
/// </summary>
public static class Shapes
{
    private const int Size = 64;
    private const float Corner = 8;

    // Transparent border for rotated shapes, so that their edges are antialiased.
    private const int Margin = 2;

    private static readonly Dictionary<string, Action<SKCanvas, SKRect, SKPaint>> Drawings = new()
    {
        ["box"] = static (canvas, box, paint) => canvas.DrawRect(box, paint),
        ["disc"] = static (canvas, box, paint) => canvas.DrawOval(box, paint),
        ["round"] = static (canvas, box, paint) => canvas.DrawRoundRect(box, Corner, Corner, paint),
        ["soft"] = static (canvas, box, paint) => DrawRounded(canvas, box, 0.25f, paint),
        ["capsule"] = static (canvas, box, paint) => DrawRounded(canvas, box, 0.5f, paint),
        ["frame"] = static (canvas, box, paint) => canvas.DrawRoundRect(Stroked(box, 1.5f, paint), Corner, Corner, paint),
        ["ring"] = static (canvas, box, paint) => canvas.DrawOval(Stroked(box, 6, paint), paint),
        ["triangle"] = static (canvas, box, paint) =>
            DrawCorners(canvas, [new(box.MidX, box.Top), new(box.Right, box.Bottom), new(box.Left, box.Bottom)], paint),
        ["star"] = DrawStar,
        ["glow"] = DrawGlow,
    };

    private static readonly Dictionary<string, Sprite> Created = [];

    public static Sprite Box { get; } = Make("box");

    public static Sprite Disc { get; } = Make("disc");

    /// <summary>A box with rounded corners that keep their radius at any size.</summary>
    public static Sprite Round { get; } = Make("round", Corner);

    /// <summary>The outline of <see cref="Round"/>.</summary>
    public static Sprite Frame { get; } = Make("frame", Corner);

    /// <summary>A box whose short sides are semicircles.</summary>
    public static Sprite Capsule { get; } = Make("capsule", Size / 2 - 1);

    public static Sprite Ring { get; } = Make("ring");

    public static Sprite Triangle { get; } = Make("triangle");

    public static Sprite Star { get; } = Make("star");

    /// <summary>A disc that fades out towards its edge, for light, smoke and shadows.</summary>
    public static Sprite Glow { get; } = Make("glow");

    /// <summary>Finds a shape by its name in lower case. Returns null if it does not exist.</summary>
    public static Sprite? Find(string name) => Created.GetValueOrDefault(name);

    /// <summary>
    /// Creates a shape with these proportions for objects that rotate. The size is increased by the transparent border around the
    /// shape.
    /// </summary>
    internal static Sprite? CreateRotatable(string name, ref Vector2 size)
    {
        if (!Drawings.TryGetValue(name, out var draw))
            return null;
        var pixels = Vector2.Max(Vector2.Round(size / Math.Max(size.X, size.Y) * Size), Vector2.One);
        var fullSize = pixels + new Vector2(2 * Margin);
        size *= fullSize / pixels;

        var key = $"{name} {pixels.X}x{pixels.Y}";
        if (Created.TryGetValue(key, out var cached))
            return cached;
        var box = SKRect.Create(Margin, Margin, pixels.X, pixels.Y);
        return Created[key] = new(Record(key, (int)fullSize.X, (int)fullSize.Y, box, draw));
    }

    private static Sprite Make(string name, float border = 0)
    {
        var texture = Record(name, Size, Size, SKRect.Create(Size, Size), Drawings[name]);
        return Created[name] = new(texture) { ObjectName = name, Border = new(border) };
    }

    private static VectorTexture Record(string name, int width, int height, SKRect box, Action<SKCanvas, SKRect, SKPaint> draw)
    {
        using var recorder = new SKPictureRecorder();
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        draw(recorder.BeginRecording(SKRect.Create(width, height)), box, paint);
        return new(recorder.EndRecording(), width, height) { ObjectName = name, OneSize = name == "box" };
    }

    private static void DrawRounded(SKCanvas canvas, SKRect box, float radiusFraction, SKPaint paint)
    {
        var radius = Math.Min(box.Width, box.Height) * radiusFraction;
        canvas.DrawRoundRect(box, radius, radius, paint);
    }

    private static void DrawStar(SKCanvas canvas, SKRect box, SKPaint paint)
    {
        Span<SKPoint> points = stackalloc SKPoint[10];
        for (var i = 0; i < points.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 5);
            var radius = i % 2 == 0 ? 0.5f : 0.22f;
            points[i] = new(box.MidX + sin * radius * box.Width, box.MidY - cos * radius * box.Height);
        }
        DrawCorners(canvas, points, paint);
    }

    private static void DrawGlow(SKCanvas canvas, SKRect box, SKPaint paint)
    {
        SKColor[] colors = [SKColors.White, SKColors.White.WithAlpha(90), SKColors.Transparent];
        var center = new SKPoint(box.MidX, box.MidY);
        paint.Shader = SKShader.CreateRadialGradient(center, box.Width / 2, colors, [0, 0.45f, 1], SKShaderTileMode.Clamp);
        canvas.DrawRect(box, paint);
    }

    private static void DrawCorners(SKCanvas canvas, ReadOnlySpan<SKPoint> points, SKPaint paint)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(points, true);
        using var path = builder.Detach();
        canvas.DrawPath(path, paint);
    }

    /// <summary>Configures the paint for outlines, and returns the rectangle in which the line stays inside the box.</summary>
    private static SKRect Stroked(SKRect box, float width, SKPaint paint)
    {
        (paint.Style, paint.StrokeWidth) = (SKPaintStyle.Stroke, width);
        box.Inflate(-width / 2, -width / 2);
        return box;
    }
}

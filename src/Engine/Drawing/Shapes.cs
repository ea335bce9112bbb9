using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>White shapes to be tinted. They lie on the atlas beside the glyphs, so what is made of them costs no call.</summary>
public static class Shapes
{
    private const int Size = 64;
    private const int Corner = 8;
    private const float Middle = Size / 2f;

    private static readonly Dictionary<string, Sprite> Made = [];

    public static Sprite Box { get; } = Make("box", static (canvas, paint) => canvas.DrawRect(0, 0, Size, Size, paint));

    public static Sprite Disc { get; } = Make("disc", static (canvas, paint) => canvas.DrawCircle(Middle, Middle, Middle, paint));

    /// <summary>A box with round corners that stay round at any size.</summary>
    public static Sprite Round { get; } =
        Make("round", static (canvas, paint) => canvas.DrawRoundRect(0, 0, Size, Size, Corner, Corner, paint), Corner);

    /// <summary>Only the edge of <see cref="Round"/>.</summary>
    public static Sprite Frame { get; } = Make("frame", static (canvas, paint) =>
    {
        (paint.Style, paint.StrokeWidth) = (SKPaintStyle.Stroke, 1.5f);
        canvas.DrawRoundRect(0.75f, 0.75f, Size - 1.5f, Size - 1.5f, Corner, Corner, paint);
    }, Corner);

    /// <summary>As high as wide, with half discs above and below that keep their form.</summary>
    public static Sprite Capsule { get; } =
        Make("capsule", static (canvas, paint) => canvas.DrawRoundRect(0, 0, Size, Size, Middle, Middle, paint), Size / 2 - 1);

    public static Sprite Ring { get; } = Make("ring", static (canvas, paint) =>
    {
        (paint.Style, paint.StrokeWidth) = (SKPaintStyle.Stroke, 6);
        canvas.DrawCircle(Middle, Middle, Middle - 3, paint);
    });

    public static Sprite Triangle { get; } = Make("triangle", static (canvas, paint) =>
        canvas.DrawPath(Corners([new(Middle, 0), new(Size, Size), new(0, Size)]), paint));

    public static Sprite Star { get; } = Make("star", static (canvas, paint) =>
    {
        Span<SKPoint> points = stackalloc SKPoint[10];
        for (var i = 0; i < points.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 5);
            var radius = i % 2 == 0 ? Middle : Middle * 0.45f;
            points[i] = new(Middle + sin * radius, Middle - cos * radius);
        }
        canvas.DrawPath(Corners(points), paint);
    });

    /// <summary>A disc that fades toward its edge: light, smoke, shadow.</summary>
    public static Sprite Glow { get; } = Make("glow", static (canvas, paint) =>
    {
        SKColor[] colors = [SKColors.White, SKColors.White.WithAlpha(90), SKColors.Transparent];
        paint.Shader = SKShader.CreateRadialGradient(new(Middle, Middle), Middle, colors, [0, 0.45f, 1], SKShaderTileMode.Clamp);
        canvas.DrawRect(0, 0, Size, Size, paint);
    });

    /// <summary>By its name in lower case; null if there is no such shape.</summary>
    public static Sprite? Find(string name) => Made.GetValueOrDefault(name);

    /// <summary>Like <see cref="Find"/>, but corners stay round when the shape is stretched to this size.</summary>
    internal static Sprite? Proportioned(string name, Vector2 size)
    {
        if (name is not ("round" or "capsule"))
            return Find(name);
        var pixels = Vector2.Max(Vector2.Round(size / Math.Max(size.X, size.Y) * Size), Vector2.One);
        var corner = Math.Min(pixels.X, pixels.Y) * (name == "capsule" ? 0.5f : 0.25f);
        var own = $"{name} {pixels.X}x{pixels.Y}";
        if (Made.TryGetValue(own, out var known))
            return known;
        return Make(own, (canvas, paint) => canvas.DrawRoundRect(0, 0, pixels.X, pixels.Y, corner, corner, paint), 0, pixels);
    }

    private static Sprite Make(string name, Action<SKCanvas, SKPaint> draw, float border = 0, Vector2? size = null)
    {
        var (width, height) = size is { } s ? ((int)s.X, (int)s.Y) : (Size, Size);
        using var recorder = new SKPictureRecorder();
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        draw(recorder.BeginRecording(new(0, 0, width, height)), paint);
        var texture = new VectorTexture(recorder.EndRecording(), width, height) { ObjectName = name };
        return Made[name] = new(texture) { ObjectName = name, Border = new(border) };
    }

    private static SKPath Corners(ReadOnlySpan<SKPoint> points)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(points, true);
        return builder.Detach();
    }
}

using System.Text.Json;
using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>
/// A part that is drawn with vector shapes, from back to front. Lengths are in hundredths of a unit, and y points up. Each shape is
/// an array with a color, the shape itself (an SVG path, or the center and size of an ellipse), and optionally a line width, if
/// only the outline is drawn.
/// </summary>
internal sealed class PartDrawing
{
    private const float UnitsPerPixel = 0.01f;

    // Transparent border for antialiasing, because parts are rotated.
    private const int Margin = 2;

    private readonly List<(SKPath Path, SKColor Color, float LineWidth)> _shapes = [];

    public PartDrawing(JsonElement shapes, Func<string, Color> colors)
    {
        foreach (var shape in shapes.EnumerateArray())
        {
            var lineWidth = shape.GetArrayLength() > 2 ? shape[2].GetSingle() : 0;
            _shapes.Add((PathOf(shape[1]), colors(shape[0].GetString()!).ToSkia(), lineWidth));
        }
    }

    /// <param name="edge">Width of the outline around the part, in units.</param>
    public RegionAttachment ToPart(string name, Vector2 offset, float angle, float edge)
    {
        var box = Bounds(edge / UnitsPerPixel);
        var center = new Vector2(box.MidX, box.MidY) * UnitsPerPixel;
        var transform = Matrix3x2.CreateRotation(float.DegreesToRadians(angle)) * Matrix3x2.CreateTranslation(offset);
        return new(
            name, Record(name, box, (shape, paint) => paint.Color = shape.Color), Color.White,
            new Vector2(box.Width, box.Height) * UnitsPerPixel, Vector2.Transform(center, transform), angle)
        {
            Outline = Record($"{name} edge", box, (shape, paint) =>
            {
                paint.StrokeWidth += 2 * edge / UnitsPerPixel;
                paint.Style = shape.LineWidth > 0 ? SKPaintStyle.Stroke : SKPaintStyle.StrokeAndFill;
            }),
        };
    }

    private static SKPath PathOf(JsonElement shape)
    {
        if (shape.ValueKind == JsonValueKind.String)
            return SKPath.ParseSvgPathData(shape.GetString()!) ?? throw new FormatException($"{shape} is not an SVG path");
        var (x, y, width, height) = (shape[0].GetSingle(), shape[1].GetSingle(), shape[2].GetSingle(), shape[3].GetSingle());
        using var builder = new SKPathBuilder();
        builder.AddOval(SKRect.Create(x - width / 2, y - height / 2, width, height));
        return builder.Detach();
    }

    private SKRectI Bounds(float edge)
    {
        var all = SKRect.Empty;
        foreach (var (path, _, lineWidth) in _shapes)
        {
            var box = path.TightBounds;
            box.Inflate(lineWidth / 2 + edge + Margin, lineWidth / 2 + edge + Margin);
            all = all.IsEmpty ? box : SKRect.Union(all, box);
        }
        return SKRectI.Ceiling(all, true);
    }

    private Sprite Record(string name, SKRectI box, Action<(SKPath Path, SKColor Color, float LineWidth), SKPaint> configure)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(box.Width, box.Height));
        canvas.Scale(1, -1);
        canvas.Translate(-box.Left, -box.Bottom);
        foreach (var shape in _shapes)
        {
            using var paint = new SKPaint
            {
                Color = SKColors.White, IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
                StrokeWidth = shape.LineWidth, Style = shape.LineWidth > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill,
            };
            configure(shape, paint);
            canvas.DrawPath(shape.Path, paint);
        }
        return new(new VectorTexture(recorder.EndRecording(), box.Width, box.Height) { ObjectName = name });
    }
}

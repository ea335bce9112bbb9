using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Skirmish.Engine;

/// <summary>A drawing that is painted anew for every size it is shown in.</summary>
internal sealed class VectorTexture(SKPicture drawing, int width, int height) : Texture(width, height, null)
{
    private const float LargestAtOnce = 128;
    private const float Largest = 4096;

    private Task<SKBitmap>? _painting;
    private int _paintingStep;

    /// <summary>Large drawings are painted beside the frame and show when they are done. Off-screen, the frame waits.</summary>
    public static bool InBackground { get; set; }

    private protected override int LastStep { get; } = StepOf(Largest / Math.Max(width, height)) - 1;

    /// <summary>Null, with a line in the log, for what is no SVG drawing.</summary>
    public static VectorTexture? Parse(byte[] file, string name)
    {
        try
        {
            // The drawing outlives its reader: pictures are shared, and nothing else of it is kept.
            var drawing = new SKSvg().Load(new MemoryStream(file));
            if (drawing is { CullRect: { IsEmpty: false } size })
                return new(drawing, (int)MathF.Ceiling(size.Width), (int)MathF.Ceiling(size.Height))
                {
                    ObjectName = name, Border = BorderOf(file), OneSize = Attribute(file, "data-soft") == "true",
                };
            Log.Error($"{name} is an empty drawing");
        }
        catch (Exception e)
        {
            Log.Exception(e, $"{name} is no drawing, or a damaged one");
        }
        return null;
    }

    /// <summary>What the drawing's <c>data-border</c> says: left, top, right and bottom, or one number for all.</summary>
    private static Vector4 BorderOf(byte[] file)
    {
        if (Attribute(file, "data-border") is not { } text)
            return default;
        var border = TemplateValue.Parse<Edges>(text);
        return new(border.Left, border.Bottom, border.Right, border.Top);
    }

    /// <summary>What we add to the format: on the drawing itself.</summary>
    private static string? Attribute(byte[] file, string name)
    {
        using var reader = XmlReader.Create(new MemoryStream(file), new() { DtdProcessing = DtdProcessing.Ignore });
        reader.MoveToContent();
        return reader.GetAttribute(name);
    }

    private protected override SKBitmap PaintAt(float scale)
    {
        var pixels = Blank(Scaled(Width, scale), Scaled(Height, scale));
        using var canvas = new SKCanvas(pixels);
        canvas.Scale((float)pixels.Width / Width, (float)pixels.Height / Height);
        canvas.DrawPicture(drawing);
        return pixels;
    }

    private protected override Spot Add(int step)
    {
        if (!InBackground || Math.Max(Width, Height) * ScaleOf(step) <= LargestAtOnce)
            return base.Add(step);

        if (_painting is { IsCompletedSuccessfully: true })
        {
            var spot = Keep(_paintingStep, _painting.Result);
            _painting = null;
            if (_paintingStep == step)
                return spot;
        }
        if (_painting is null)
        {
            _paintingStep = step;
            _painting = Task.Run(() => PaintAt(ScaleOf(step)));
        }
        return Nearest(step);
    }

    // Until the right size is there: a size that is, or a small one made now.
    private Spot Nearest(int step) => Spots.Count > 0
        ? Spots.MinBy(known => Math.Abs(known.Key - step)).Value
        : base.Add(StepOf(LargestAtOnce / Math.Max(Width, Height)) - 1);
}

using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Skirmish.Engine;

/// <summary>A vector image that is rendered separately for each resolution.</summary>
internal sealed class VectorTexture(SKPicture drawing, int width, int height) : Texture(width, height, null)
{
    private const float MaxSynchronousSize = 128;
    private const float MaxSize = 4096;

    private Task<SKBitmap>? _rendering;
    private int _renderingStep;

    /// <summary>
    /// If true, large images are rendered in the background, and appear when they are ready. Off-screen output waits for them.
    /// </summary>
    public static bool InBackground { get; set; }

    private protected override int MaxStep { get; } = StepOf(MaxSize / Math.Max(width, height)) - 1;

    /// <summary>Returns null and logs an error if the file is not a valid SVG image.</summary>
    public static VectorTexture? Parse(byte[] file, string name)
    {
        try
        {
            // The picture must not be disposed with its reader, because it is shared.
            var drawing = new SKSvg().Load(new MemoryStream(file));
            if (drawing is { CullRect: { IsEmpty: false } size })
                return new(drawing, (int)MathF.Ceiling(size.Width), (int)MathF.Ceiling(size.Height))
                {
                    ObjectName = name, Border = BorderOf(file), OneSize = Attribute(file, "data-soft") == "true",
                };
            Log.Error($"{name} is an empty SVG image");
        }
        catch (Exception e)
        {
            Log.Exception(e, $"{name} is not a valid SVG image");
        }
        return null;
    }

    /// <summary>Reads the attribute <c>data-border</c>: left, top, right and bottom, or one number for all.</summary>
    private static Vector4 BorderOf(byte[] file)
    {
        if (Attribute(file, "data-border") is not { } text)
            return default;
        var border = TemplateValue.Parse<Edges>(text);
        return new(border.Left, border.Bottom, border.Right, border.Top);
    }

    /// <summary>Reads a custom attribute of the root element.</summary>
    private static string? Attribute(byte[] file, string name)
    {
        using var reader = XmlReader.Create(new MemoryStream(file), new() { DtdProcessing = DtdProcessing.Ignore });
        reader.MoveToContent();
        return reader.GetAttribute(name);
    }

    private protected override SKBitmap RenderAt(float scale)
    {
        var pixels = CreateBlank(Scaled(Width, scale), Scaled(Height, scale));
        using var canvas = new SKCanvas(pixels);
        canvas.Scale((float)pixels.Width / Width, (float)pixels.Height / Height);
        canvas.DrawPicture(drawing);
        return pixels;
    }

    private protected override TextureArea CreateArea(int step)
    {
        if (!InBackground || Math.Max(Width, Height) * ScaleOf(step) <= MaxSynchronousSize)
            return base.CreateArea(step);

        if (_rendering is { IsCompletedSuccessfully: true })
        {
            var area = Store(_renderingStep, _rendering.Result);
            _rendering = null;
            if (_renderingStep == step)
                return area;
        }
        if (_rendering is null)
        {
            _renderingStep = step;
            _rendering = Task.Run(() => RenderAt(ScaleOf(step)));
        }
        return FindNearest(step);
    }

    // Until the requested resolution is ready, the nearest available one is used, or a small one that is rendered immediately.
    private TextureArea FindNearest(int step) => Areas.Count > 0
        ? Areas.MinBy(cached => Math.Abs(cached.Key - step)).Value
        : base.CreateArea(StepOf(MaxSynchronousSize / Math.Max(Width, Height)) - 1);
}

using System.Numerics;
using SkiaSharp;
using Skirmish.Engine;

namespace Skirmish.Bench;

/// <summary>Draws the same scene naively with a general 2D library: one call per sprite, limb and text.</summary>
public sealed class NaivePainter : IDisposable
{
    private readonly Dictionary<Texture, SKImage> _images = [];
    private readonly CrowdedScene _scene;
    private readonly GRContext _gpu;
    private readonly SKSurface _surface;
    private readonly SKFont _font = new(SKTypeface.FromFile(Package.Find("fonts/NotoSansSC-Medium")), 25);
    private readonly SKPaint _paint = new() { IsAntialias = true };

    public NaivePainter(CrowdedScene scene, int width, int height)
    {
        _scene = scene;
        _gpu = GRContext.CreateGl(GRGlInterface.Create(Window.FindFunction));
        var target = new GRBackendRenderTarget(width, height, 0, 0, new(0, 0x8058));
        _surface = SKSurface.Create(_gpu, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    public void Draw()
    {
        _gpu.ResetContext();
        var canvas = _surface.Canvas;
        canvas.Clear(new SKColor(26, 31, 46));
        foreach (var sprite in _scene.Sprites)
            Draw(canvas, sprite.Sprite!, sprite.Size, sprite.SceneNode.ToWorld, sprite.Color);
        foreach (var text in _scene.Texts)
        {
            canvas.SetMatrix(ToScreen(text.SceneNode.ToWorld));
            _paint.ColorFilter = null;
            _paint.Color = SKColors.White;
            canvas.DrawText(text.Text, 0, 0, SKTextAlign.Center, _font, _paint);
        }
        foreach (var model in _scene.Characters)
        {
            foreach (var slot in model.skeleton!.DrawOrder)
            {
                if (slot.VisableAttachment is not { } attachment)
                    continue;
                var boneTransform = Matrix3x2.CreateTranslation((attachment.Corners[0] + attachment.Corners[3]) / 2) * slot.Bone.World;
                Draw(canvas, attachment.Sprite, attachment.Size, new Matrix4x4(boneTransform) * model.SceneNode.ToWorld, attachment.Color);
            }
        }
        canvas.Flush();
        _gpu.Flush();
    }

    public void Dispose()
    {
        _surface.Dispose();
        _gpu.Dispose();
    }

    private void Draw(SKCanvas canvas, Sprite sprite, Vector2 size, in Matrix4x4 transform, Color color)
    {
        if (!_images.TryGetValue(sprite.Texture, out var image))
            _images[sprite.Texture] = image = SKImage.FromEncodedData(sprite.Texture.ToPng()).ToTextureImage(_gpu);
        canvas.SetMatrix(ToScreen(transform));
        var rgba = new Vector4(color.r, color.g, color.b, color.a) * 255;
        var skia = new SKColor((byte)rgba.X, (byte)rgba.Y, (byte)rgba.Z, (byte)rgba.W);
        using var tint = SKColorFilter.CreateBlendMode(skia, SKBlendMode.Modulate);
        _paint.ColorFilter = tint;
        var box = SKRect.Create(-size.X * 50, -size.Y * 50, size.X * 100, size.Y * 100);
        canvas.DrawImage(image, box, new SKSamplingOptions(SKFilterMode.Linear), _paint);
    }

    // Converts from world units to the library's pixels, whose y axis points down.
    private SKMatrix ToScreen(in Matrix4x4 transform)
    {
        var center = _scene.Camera.WorldToScreen(transform.Translation);
        var axes = new Vector4(transform.M11, -transform.M21, -transform.M12, transform.M22) * 0.72f;
        return new(axes.X, axes.Y, center.X, axes.Z, axes.W, 720 - center.Y, 0, 0, 1);
    }
}

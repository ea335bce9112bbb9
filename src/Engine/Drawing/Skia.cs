using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>Conversions to SkiaSharp types.</summary>
internal static class Skia
{
    public static SKColor ToSkia(this Color color) => new(Byte(color.r), Byte(color.g), Byte(color.b), Byte(color.a));

    private static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}

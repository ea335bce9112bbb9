using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>Between our own values and those of the painter in memory.</summary>
internal static class Skia
{
    public static SKColor ToSkia(this Color color) =>
        new((byte)(color.r * 255 + 0.5f), (byte)(color.g * 255 + 0.5f), (byte)(color.b * 255 + 0.5f), (byte)(color.a * 255 + 0.5f));
}

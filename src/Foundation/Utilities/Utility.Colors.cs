namespace Skirmish.Foundation;

public static partial class Utility
{
    /// <summary>Format: 0xRRGGBBAA.</summary>
    public static uint ToUint32(Color color) => ToUint24(color) << 8 | ToByte(color.a);

    /// <summary>Format: 0xRRGGBB.</summary>
    public static uint ToUint24(Color color) => ToByte(color.r) << 16 | ToByte(color.g) << 8 | ToByte(color.b);

    /// <summary>Returns luma (Y) and chrominance (I and Q) in the fields r, g and b.</summary>
    public static Color Rgb2Yiq(Color color)
    {
        var (r, g, b, a) = (color.r, color.g, color.b, color.a);
        return new(
            0.299f * r + 0.587f * g + 0.114f * b,
            0.595716f * r - 0.274453f * g - 0.321263f * b,
            0.211456f * r - 0.522591f * g + 0.311135f * b,
            a);
    }

    public static Color Yiq2Rgb(Color color)
    {
        var (y, i, q, a) = (color.r, color.g, color.b, color.a);
        return new(y + 0.9563f * i + 0.621f * q, y - 0.2721f * i - 0.6474f * q, y - 1.107f * i + 1.7046f * q, a);
    }

    /// <summary>Returns hue, saturation and value, each from 0 to 1, in the fields r, g and b.</summary>
    public static Color Rgb2Hsv(Color color)
    {
        var (r, g, b, a) = (color.r, color.g, color.b, color.a);
        var max = Math.Max(r, Math.Max(g, b));
        var range = max - Math.Min(r, Math.Min(g, b));
        return new(range > 0 ? Hue(r, g, b, max, range) : 0, max > 0 ? range / max : 0, max, a);
    }

    private static float Hue(float r, float g, float b, float max, float range)
    {
        var sixths = max == r ? (g - b) / range : max == g ? 2 + (b - r) / range : 4 + (r - g) / range;
        return (sixths < 0 ? sixths + 6 : sixths) / 6;
    }

    private static uint ToByte(float component) => (uint)(Math.Clamp(component, 0, 1) * 255);
}

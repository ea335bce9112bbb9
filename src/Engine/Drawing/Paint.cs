namespace Skirmish.Engine;

/// <summary>
/// The color of a vertex, packed for the shader, with red in the lowest byte. <c>Tint</c> is multiplied with the texture.
/// <c>Blend</c> is added where the texture is opaque, and its highest byte is the amount of desaturation.
/// </summary>
public readonly record struct Paint(uint Tint, uint Blend)
{
    public static readonly Paint White = new(uint.MaxValue, 0);

    public Paint(Color tint) : this(Pack(tint.r * tint.a, tint.g * tint.a, tint.b * tint.a, tint.a), 0) { }

    /// <param name="tint">Multiplied with the texture. Its alpha value makes the whole image translucent.</param>
    /// <param name="blend">The result is mixed with this color, depending on its alpha value.</param>
    /// <param name="additive">If true, the color is added to the background instead of covering it.</param>
    /// <param name="grey">Amount of desaturation, from 0 to 1.</param>
    public static Paint Of(Color tint, Color blend, bool additive = false, float grey = 0)
    {
        var textureWeight = tint.a * (1 - blend.a);
        var blendWeight = tint.a * blend.a;
        return new(
            Pack(tint.r * textureWeight, tint.g * textureWeight, tint.b * textureWeight, additive ? 0 : tint.a),
            Pack(blend.r * blendWeight, blend.g * blendWeight, blend.b * blendWeight, grey));
    }

    /// <summary>Returns a copy, multiplied with a color.</summary>
    public Paint Times(Color color)
    {
        var tint = Tint;
        return this with
        {
            Tint = Pack(
                Channel(0) * color.r * color.a, Channel(8) * color.g * color.a, Channel(16) * color.b * color.a, Channel(24) * color.a),
        };

        float Channel(int shift) => (byte)(tint >> shift) / 255f;
    }

    private static uint Pack(float r, float g, float b, float a) => Byte(r) | Byte(g) << 8 | Byte(b) << 16 | Byte(a) << 24;

    private static uint Byte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}

namespace Skirmish.Engine;

/// <summary>
/// How a texture's colours are changed, worked out once for all corners that share it. Both values hold red in the lowest
/// byte: <c>Tint</c> is multiplied with the texture, <c>Blend</c> is added wherever the texture covers, and its highest byte
/// says how grey the texture turns before.
/// </summary>
public readonly record struct Paint(uint Tint, uint Blend)
{
    public static readonly Paint White = new(uint.MaxValue, 0);

    public Paint(Color tint) : this(Pack(tint.r * tint.a, tint.g * tint.a, tint.b * tint.a, tint.a), 0) { }

    /// <param name="tint">Multiplied with the texture; its alpha makes everything translucent.</param>
    /// <param name="blend">The colour that the result is mixed toward, by its alpha.</param>
    /// <param name="additive">Brightens what lies below instead of covering it.</param>
    /// <param name="grey">How much of the texture's own colour is taken out, 0 to 1.</param>
    public static Paint Of(Color tint, Color blend, bool additive = false, float grey = 0)
    {
        var own = tint.a * (1 - blend.a);
        var other = tint.a * blend.a;
        return new(
            Pack(tint.r * own, tint.g * own, tint.b * own, additive ? 0 : tint.a),
            Pack(blend.r * other, blend.g * other, blend.b * other, grey));
    }

    /// <summary>The same, with the texture's colours multiplied once more.</summary>
    public Paint Times(Color color)
    {
        var tint = Tint;
        return this with
        {
            Tint = Pack(Part(0) * color.r * color.a, Part(8) * color.g * color.a, Part(16) * color.b * color.a, Part(24) * color.a),
        };

        float Part(int shift) => (byte)(tint >> shift) / 255f;
    }

    private static uint Pack(float r, float g, float b, float a) => Byte(r) | Byte(g) << 8 | Byte(b) << 16 | Byte(a) << 24;

    private static uint Byte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}

/*
 * Pairs two signed bytes with component-wise arithmetic and a lossless conversion to and from a
 * short.
 */
namespace Skirmish.Foundation;

/// <summary>Two <c>sbyte</c> values that can be packed into a <c>short</c> key, with x in the lower half.</summary>
public record struct SbyteVec2(sbyte x, sbyte y)
{
    public static readonly SbyteVec2 MinValue = new(sbyte.MinValue, sbyte.MinValue);
    public static readonly SbyteVec2 MaxValue = new(sbyte.MaxValue, sbyte.MaxValue);

    public sbyte x = x;
    public sbyte y = y;

    /// <summary>
    /// The byte cast stops the sign bits of a negative x from overwriting y: (-1, 2) gives 0x02FF.
    /// </summary>
    public static implicit operator short(SbyteVec2 v) => (short)(v.y << 8 | (byte)v.x);

    /// <summary>
    /// Narrowing drops y, and the arithmetic shift keeps its sign: 0x02FF gives (-1, 2) again.
    /// </summary>
    public static implicit operator SbyteVec2(short key) => new((sbyte)key, (sbyte)(key >> 8));

    public static SbyteVec2 operator +(SbyteVec2 a, SbyteVec2 b) => new((sbyte)(a.x + b.x), (sbyte)(a.y + b.y));

    public static SbyteVec2 operator -(SbyteVec2 a, SbyteVec2 b) => new((sbyte)(a.x - b.x), (sbyte)(a.y - b.y));

    public static SbyteVec2 operator -(SbyteVec2 v) => new((sbyte)(-v.x), (sbyte)(-v.y));

    public override readonly string ToString() => $"<{x},{y}>";
}

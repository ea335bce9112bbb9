namespace Skirmish.Foundation;

/// <summary>Two <c>short</c> values that can be packed into an <c>int</c> key, with x in the lower half.</summary>
public record struct ShortVec2(short x, short y)
{
    public static readonly ShortVec2 MinValue = new(short.MinValue, short.MinValue);
    public static readonly ShortVec2 MaxValue = new(short.MaxValue, short.MaxValue);

    public short x = x;
    public short y = y;

    /// <summary>The center of the grid cell with these coordinates.</summary>
    public readonly Vector2d Center => FixedMathUtility.ToVector2D(this) + Vector2d.Half;

    public static implicit operator int(ShortVec2 v) => v.y << 16 | (ushort)v.x;

    public static implicit operator ShortVec2(int key) => new((short)key, (short)(key >> 16));

    public static ShortVec2 operator +(ShortVec2 a, ShortVec2 b) => new((short)(a.x + b.x), (short)(a.y + b.y));

    public static ShortVec2 operator -(ShortVec2 a, ShortVec2 b) => new((short)(a.x - b.x), (short)(a.y - b.y));

    public static ShortVec2 operator -(ShortVec2 v) => new((short)(-v.x), (short)(-v.y));

    public override readonly string ToString() => $"<{x},{y}>";
}

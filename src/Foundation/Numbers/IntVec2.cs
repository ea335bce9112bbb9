namespace Skirmish.Foundation;

/// <summary>Two <c>int</c> values that can be packed into a <c>long</c> key, with x in the lower half.</summary>
public record struct IntVec2(int x, int y)
{
    public static readonly IntVec2 MinValue = new(int.MinValue, int.MinValue);
    public static readonly IntVec2 MaxValue = new(int.MaxValue, int.MaxValue);

    public int x = x;
    public int y = y;

    /// <summary>The center of the grid cell with these coordinates.</summary>
    public readonly Vector2d Center => FixedMathUtility.ToVector2D(this) + Vector2d.Half;

    public static implicit operator long(IntVec2 v) => (long)v.y << 32 | (uint)v.x;

    public static implicit operator IntVec2(long key) => new((int)key, (int)(key >> 32));

    public static IntVec2 operator +(IntVec2 a, IntVec2 b) => new(a.x + b.x, a.y + b.y);

    public static IntVec2 operator -(IntVec2 a, IntVec2 b) => new(a.x - b.x, a.y - b.y);

    public static IntVec2 operator -(IntVec2 v) => new(-v.x, -v.y);

    public override readonly string ToString() => $"<{x},{y}>";
}

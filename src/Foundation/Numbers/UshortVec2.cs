namespace Skirmish.Foundation;

/// <summary>Two <c>ushort</c> values that can be packed into a <c>uint</c> key, with x in the lower half.</summary>
public record struct UshortVec2(ushort x, ushort y)
{
    public static readonly UshortVec2 MinValue = new(ushort.MinValue, ushort.MinValue);
    public static readonly UshortVec2 MaxValue = new(ushort.MaxValue, ushort.MaxValue);

    public ushort x = x;
    public ushort y = y;

    public static implicit operator uint(UshortVec2 v) => (uint)v.y << 16 | v.x;

    public static implicit operator UshortVec2(uint key) => new((ushort)key, (ushort)(key >> 16));

    public static UshortVec2 operator +(UshortVec2 a, UshortVec2 b) => new((ushort)(a.x + b.x), (ushort)(a.y + b.y));

    public static UshortVec2 operator -(UshortVec2 a, UshortVec2 b) => new((ushort)(a.x - b.x), (ushort)(a.y - b.y));

    public override readonly string ToString() => $"<{x},{y}>";
}

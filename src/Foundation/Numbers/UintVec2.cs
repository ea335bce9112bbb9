namespace Skirmish.Foundation;

/// <summary>Two <c>uint</c> values that can be packed into a <c>ulong</c> key, with x in the lower half.</summary>
public record struct UintVec2(uint x, uint y)
{
    public static readonly UintVec2 MinValue = new(uint.MinValue, uint.MinValue);
    public static readonly UintVec2 MaxValue = new(uint.MaxValue, uint.MaxValue);

    public uint x = x;
    public uint y = y;

    public static implicit operator ulong(UintVec2 v) => (ulong)v.y << 32 | v.x;

    public static implicit operator UintVec2(ulong key) => new((uint)key, (uint)(key >> 32));

    public static UintVec2 operator +(UintVec2 a, UintVec2 b) => new(a.x + b.x, a.y + b.y);

    public static UintVec2 operator -(UintVec2 a, UintVec2 b) => new(a.x - b.x, a.y - b.y);

    public override readonly string ToString() => $"<{x},{y}>";
}

namespace Skirmish.Foundation;

/// <summary>Two <c>byte</c> values that can be packed into a <c>ushort</c> key, with x in the lower half.</summary>
public record struct ByteVec2(byte x, byte y)
{
    public static readonly ByteVec2 MinValue = new(byte.MinValue, byte.MinValue);
    public static readonly ByteVec2 MaxValue = new(byte.MaxValue, byte.MaxValue);

    public byte x = x;
    public byte y = y;

    public static implicit operator ushort(ByteVec2 v) => (ushort)(v.y << 8 | v.x);

    public static implicit operator ByteVec2(ushort key) => new((byte)key, (byte)(key >> 8));

    public static ByteVec2 operator +(ByteVec2 a, ByteVec2 b) => new((byte)(a.x + b.x), (byte)(a.y + b.y));

    public static ByteVec2 operator -(ByteVec2 a, ByteVec2 b) => new((byte)(a.x - b.x), (byte)(a.y - b.y));

    public override readonly string ToString() => $"<{x},{y}>";
}

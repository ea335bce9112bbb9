namespace Skirmish.Engine;

/// <summary>
/// The position of a renderer in the drawing order: sorting layer, order, the material's render queue, depth, and finally age.
/// </summary>
internal readonly record struct DrawKey(ulong High, ulong Low) : IComparable<DrawKey>
{
    public static DrawKey Of(int layer, int order, int queue, float depth, int age) => new(
        (ulong)(byte)(layer + 128) << 48 | (ulong)((uint)order ^ 0x80000000) << 16 | (ushort)queue,
        (ulong)DepthKey(depth) << 32 | (uint)age);

    public int CompareTo(DrawKey other) => High != other.High ? High.CompareTo(other.High) : Low.CompareTo(other.Low);

    // The bits of a float can be compared as an unsigned integer after adjusting negative numbers.
    private static uint DepthKey(float depth)
    {
        var bits = BitConverter.SingleToUInt32Bits(depth + 0f);
        return (bits & 0x80000000) != 0 ? bits : ~(bits | 0x80000000);
    }
}

using System.Numerics;

namespace Skirmish.Foundation;

/// <summary>Byte arrays to be used again. Every length asked for is a minimum. Belongs to the main thread.</summary>
public static class BufferAllocator
{
    // The shortest first; among equals, the one freed first.
    private static readonly List<byte[]> BufferList = [];

    public static byte[] Alloc(int length)
    {
        if (length < 1)
            return EmptyArray<byte>.Get;

        var index = FindFirst(length);
        if (index == BufferList.Count)
            return new byte[MakePow2(length)];

        var bytes = BufferList[index];
        BufferList.RemoveAt(index);
        return bytes;
    }

    /// <summary>Takes back any array, each once. The caller must not touch it afterwards.</summary>
    public static void Free(byte[]? bytes)
    {
        if (bytes is { Length: > 0 })
            BufferList.Insert(FindFirst(bytes.Length + 1), bytes);
    }

    public static void ClearAll() => BufferList.Clear();

    public static int MakePow2(int length) => (int)BitOperations.RoundUpToPowerOf2((uint)length);

    private static int FindFirst(int minLength)
    {
        var (low, high) = (0, BufferList.Count);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (BufferList[middle].Length < minLength)
                low = middle + 1;
            else
                high = middle;
        }

        return low;
    }
}

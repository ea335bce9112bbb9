using System.Numerics;

namespace Skirmish.Foundation;

/// <summary>
/// A pool of byte arrays. Returned arrays may be longer than requested. Not thread-safe: use it on the main thread only.
/// </summary>
public static class BufferAllocator
{
    // Sorted by length. Arrays of equal length are in the order in which they were freed.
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

    /// <summary>Returns an array to the pool. Every array may be returned once, and must not be used afterwards.</summary>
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

namespace Skirmish.Foundation;

/// <summary>
/// A queue of bytes in one contiguous array, so that readers can use <see cref="Bytes"/> from <see cref="StartOffset"/> to <see
/// cref="EndOffset"/> directly.
/// </summary>
public sealed class QueueBuffer(int bufferLength)
{
    private byte[] _bytes = new byte[bufferLength];

    /// <summary>While true, the queued bytes are not moved, because a reader uses them in place.</summary>
    public bool LockRead { get; set; }

    public byte[] Bytes => _bytes;
    public int StartOffset { get; private set; }
    public int EndOffset { get; private set; }

    public int Length => EndOffset - StartOffset;
    public bool Empty => Length == 0;

    /// <summary>Free space after the queued bytes.</summary>
    public int LeftLength => _bytes.Length - EndOffset;

    public int Capicity
    {
        get => _bytes.Length;
        set => Array.Resize(ref _bytes, value);
    }

    public byte this[int idx] => _bytes[StartOffset + idx];

    public void EnsureCapicity(int capicity) => Capicity = Math.Max(Capicity, capicity);

    /// <summary>Moves the queued bytes to the start of the array. Returns false if <see cref="LockRead"/> prevents it.</summary>
    public bool AdjustOffset()
    {
        if (StartOffset == 0)
            return true;
        if (LockRead)
            return false;

        Buffer.BlockCopy(_bytes, StartOffset, _bytes, 0, Length);
        (StartOffset, EndOffset) = (0, Length);
        return true;
    }

    public void Clear() => (StartOffset, EndOffset) = (0, 0);

    public bool Enqueue(byte[] bytes) => Enqueue(bytes, 0, bytes.Length);

    /// <summary>Returns false and adds nothing if there is not enough space.</summary>
    public bool Enqueue(byte[] bytes, int offset, int length)
    {
        if (LeftLength < length)
            AdjustOffset();
        if (LeftLength < length)
            return false;

        Buffer.BlockCopy(bytes, offset, _bytes, EndOffset, length);
        EndOffset += length;
        return true;
    }

    /// <summary>Adds bytes that the caller has already written at <see cref="EndOffset"/>.</summary>
    public bool Enqueue(int length)
    {
        if (LeftLength < length)
            return false;

        EndOffset += length;
        return true;
    }

    /// <summary>Removes bytes without reading them.</summary>
    public bool Dequeue(int length)
    {
        if (LockRead || Length < length)
            return false;

        StartOffset += length;
        return true;
    }

    /// <summary>Reads and removes bytes. Works despite <see cref="LockRead"/>.</summary>
    public bool Dequeue(byte[]? bytes, int offset, int length)
    {
        if (bytes == null || bytes.Length < offset + length || Length < length)
            return false;

        Buffer.BlockCopy(_bytes, StartOffset, bytes, offset, length);
        StartOffset += length;
        return true;
    }
}

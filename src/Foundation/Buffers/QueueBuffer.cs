namespace Skirmish.Foundation;

/// <summary>
/// A queue of bytes in one piece, so that readers can work on <see cref="Bytes"/> directly, from <see cref="StartOffset"/>
/// up to <see cref="EndOffset"/>.
/// </summary>
public sealed class QueueBuffer(int bufferLength)
{
    private byte[] _bytes = new byte[bufferLength];

    /// <summary>Someone is reading in place: the queued bytes stay where they are.</summary>
    public bool LockRead { get; set; }

    public byte[] Bytes => _bytes;
    public int StartOffset { get; private set; }
    public int EndOffset { get; private set; }

    public int Length => EndOffset - StartOffset;
    public bool Empty => Length == 0;

    /// <summary>Room behind the queued bytes.</summary>
    public int LeftLength => _bytes.Length - EndOffset;

    public int Capicity
    {
        get => _bytes.Length;
        set => Array.Resize(ref _bytes, value);
    }

    public byte this[int idx] => _bytes[StartOffset + idx];

    public void EnsureCapicity(int capicity) => Capicity = Math.Max(Capicity, capicity);

    /// <summary>Moves the queued bytes to the front; false when they are being read.</summary>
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

    /// <summary>False when there is no room for all of them, and then takes none.</summary>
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

    /// <summary>Takes in bytes that the caller has already written behind <see cref="EndOffset"/>.</summary>
    public bool Enqueue(int length)
    {
        if (LeftLength < length)
            return false;

        EndOffset += length;
        return true;
    }

    /// <summary>Skips bytes.</summary>
    public bool Dequeue(int length)
    {
        if (LockRead || Length < length)
            return false;

        StartOffset += length;
        return true;
    }

    /// <summary>The reader's own way of taking bytes: <see cref="LockRead"/> does not stop it.</summary>
    public bool Dequeue(byte[]? bytes, int offset, int length)
    {
        if (bytes == null || bytes.Length < offset + length || Length < length)
            return false;

        Buffer.BlockCopy(_bytes, StartOffset, bytes, offset, length);
        StartOffset += length;
        return true;
    }
}

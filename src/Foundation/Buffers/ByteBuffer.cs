namespace Skirmish.Foundation;

/// <summary>An array from <see cref="BufferAllocator"/>, returned to it on disposal. It may be longer than requested.</summary>
public sealed class ByteBuffer(int length) : IDisposable
{
    /// <summary>Null after disposal.</summary>
    public byte[] Buffer { get; private set; } = BufferAllocator.Alloc(length);

    public byte this[int i]
    {
        get => Buffer[i];
        set => Buffer[i] = value;
    }

    public static implicit operator byte[](ByteBuffer buffer) => buffer.Buffer;

    public void Dispose()
    {
        BufferAllocator.Free(Buffer);
        Buffer = null!;
    }
}

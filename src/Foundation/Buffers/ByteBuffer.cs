namespace Skirmish.Foundation;

/// <summary>An array borrowed from <see cref="BufferAllocator"/>, at least as long as asked for, until it is disposed.</summary>
public sealed class ByteBuffer(int length) : IDisposable
{
    /// <summary>Null once disposed.</summary>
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

using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Skirmish.Foundation;

public static partial class Utility
{
    /// <summary>Limit for decompressed data, as a protection against decompression bombs.</summary>
    public const int MaxInflatedBytes = 64 << 20;

    // ZLibStream writes nothing for an empty input.
    private static ReadOnlySpan<byte> EmptyZlibStream => [0x78, 0x9C, 0x03, 0x00, 0x00, 0x00, 0x00, 0x01];

    public static byte[] ZlibCompress(byte[] bytes, int offset, int length)
    {
        var output = new MemoryStream();
        Compress(bytes.AsSpan(offset, length), output);
        return output.ToArray();
    }

    /// <summary>Compresses into an array of fixed size, and returns the number of bytes written.</summary>
    public static int ZlibCompress(byte[] bytes, int offset, int length, byte[] output)
    {
        var stream = new MemoryStream(output);
        Compress(bytes.AsSpan(offset, length), stream);
        return (int)stream.Position;
    }

    public static byte[] ZlibDecompress(byte[] bytes, int offset, int length)
    {
        using var inflater = Inflate(bytes, offset, length);
        var output = new MemoryStream();
        var chunk = new byte[81920];
        for (int count; (count = inflater.Read(chunk)) > 0;)
        {
            if (output.Length + count > MaxInflatedBytes)
                throw new InvalidDataException($"The decompressed data is longer than {MaxInflatedBytes} bytes.");
            output.Write(chunk, 0, count);
        }
        return output.ToArray();
    }

    /// <summary>Decompresses into an array of fixed size, and returns the number of bytes written.</summary>
    public static int ZlibDecompress(byte[] bytes, int offset, int length, byte[] output)
    {
        using var inflater = Inflate(bytes, offset, length);
        var count = inflater.ReadAtLeast(output, output.Length, throwOnEndOfStream: false);
        if (inflater.ReadByte() >= 0)
            throw new InvalidDataException($"The decompressed data is longer than the buffer of {output.Length} bytes.");
        return count;
    }

    /// <summary>The MD5 hash as uppercase hexadecimal digits. Servers use lowercase.</summary>
    public static string GetMd5(byte[] bytes) => Convert.ToHexString(MD5.HashData(bytes));

    public static string GetMd5(string text) => GetMd5(Encoding.UTF8.GetBytes(text));

    private static void Compress(ReadOnlySpan<byte> bytes, Stream output)
    {
        if (bytes.IsEmpty)
        {
            output.Write(EmptyZlibStream);
            return;
        }

        using var deflater = new ZLibStream(output, CompressionLevel.Optimal, leaveOpen: true);
        deflater.Write(bytes);
    }

    private static ZLibStream Inflate(byte[] bytes, int offset, int length) =>
        new(new CompleteInput(bytes, offset, length), CompressionMode.Decompress);

    // ZLibStream does not report a truncated input, so the end of the input throws an exception.
    private sealed class CompleteInput(byte[] bytes, int offset, int length) : MemoryStream(bytes, offset, length)
    {
        public override int Read(byte[] buffer, int offset, int count) =>
            base.Read(buffer, offset, count) is > 0 and var read
                ? read
                : throw new InvalidDataException("The stream is truncated.");
    }
}

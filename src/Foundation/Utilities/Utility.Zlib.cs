using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Skirmish.Foundation;

public static partial class Utility
{
    /// <summary>No honest stream inflates to more; a made-up one could fill the memory.</summary>
    public const int LargestInflated = 64 << 20;

    // The framework writes nothing at all for an empty input.
    private static ReadOnlySpan<byte> EmptyZlibStream => [0x78, 0x9C, 0x03, 0x00, 0x00, 0x00, 0x00, 0x01];

    public static byte[] ZlibCompress(byte[] bytes, int offset, int length)
    {
        var output = new MemoryStream();
        Compress(bytes.AsSpan(offset, length), output);
        return output.ToArray();
    }

    /// <summary>Compresses into an array that does not grow; returns the number of bytes written.</summary>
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
            if (output.Length + count > LargestInflated)
                throw new InvalidDataException($"The stream inflates to more than {LargestInflated} bytes.");
            output.Write(chunk, 0, count);
        }
        return output.ToArray();
    }

    /// <summary>Inflates into an array that does not grow; returns the number of bytes written.</summary>
    public static int ZlibDecompress(byte[] bytes, int offset, int length, byte[] output)
    {
        using var inflater = Inflate(bytes, offset, length);
        var count = inflater.ReadAtLeast(output, output.Length, throwOnEndOfStream: false);
        if (inflater.ReadByte() >= 0)
            throw new InvalidDataException($"The stream inflates to more than the {output.Length} bytes there is room for.");
        return count;
    }

    /// <summary>The digest in upper-case digits; servers name theirs in lower case.</summary>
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
        new(new WholeInput(bytes, offset, length), CompressionMode.Decompress);

    // The framework takes the end of its input for the end of the stream: a truncated one would pass for whole.
    private sealed class WholeInput(byte[] bytes, int offset, int length) : MemoryStream(bytes, offset, length)
    {
        public override int Read(byte[] buffer, int offset, int count) =>
            base.Read(buffer, offset, count) is > 0 and var read
                ? read
                : throw new InvalidDataException("The stream is cut off.");
    }
}

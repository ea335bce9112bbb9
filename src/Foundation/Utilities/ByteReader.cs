using System.Text;

namespace Skirmish.Foundation;

/// <summary>Reads lines of UTF-8 text, and files with lines of the form <c>key = text</c>. Comments start with <c>//</c>.</summary>
public sealed class ByteReader(byte[]? bytes)
{
    private readonly byte[] _buffer = bytes ?? [];
    private int _offset;

    public bool canRead => _offset < _buffer.Length;

    /// <summary>Returns null at the end.</summary>
    public string? ReadLine(bool skipEmptyLines = true)
    {
        while (skipEmptyLines && canRead && _buffer[_offset] < ' ')
            _offset++;
        if (!canRead)
            return null;

        var remaining = _buffer.AsSpan(_offset);
        var length = remaining.IndexOfAny((byte)'\n', (byte)'\r');
        if (length < 0)
            length = remaining.Length;

        _offset += length + 1;
        return Encoding.UTF8.GetString(remaining[..length]);
    }

    /// <summary>Reads the remaining lines as key-value pairs. If a key occurs twice, the last one wins.</summary>
    public void ReadDictionary(IDictionary<string, string> dict)
    {
        while (ReadLine() is { } line)
        {
            if (line.StartsWith("//", StringComparison.Ordinal))
                continue;

            var entry = line.Trim('=');
            var split = entry.IndexOf('=');
            if (split > 0)
                dict[entry[..split].Trim()] = entry[split..].TrimStart('=').Trim(' ', '\t').Replace("\\n", "\n");
        }
    }
}

using System.Text;

namespace Skirmish.Engine;

/// <summary>
/// Layout of right-to-left text, such as Hebrew and Arabic. Numbers and foreign words in it are read from left to right. The first
/// letter determines the direction of a line.
/// </summary>
internal static class RightToLeftText
{
    private const string Mirrored = "()[]{}<>«»";
    private const string InNumbers = ".,:/";

    // Embedding levels of bidirectional text. Odd levels are read from right to left.
    private const byte Right = 0, Left = 1, RightInLeft = 2, Open = 255;

    public static bool Has(int rune) =>
        rune is (>= 0x590 and <= 0x8FF) or (>= 0xFB1D and <= 0xFDFF) or (>= 0xFE70 and <= 0xFEFC) or (>= 0x10800 and <= 0x10FFF) or (>= 0x1E800 and <= 0x1EFFF);

    /// <summary>Reorders the characters of a line from logical order to visual order.</summary>
    public static void Arrange(Span<TextChar> line)
    {
        while (line is [.., { IsSpace: true } or { IsBreak: true }])
            line = line[..^1];
        var depths = DepthsOf(line);
        var order = Enumerable.Range(0, line.Length).ToArray();
        for (var depth = RightInLeft; depth >= Left; depth--)
            TurnRuns(order, depths, depth);

        var x = 0f;
        foreach (var i in order)
        {
            ref var c = ref line[i];
            c.X = x;
            c.IsLeftward = depths[i] == Left;
            if (c.IsLeftward && c.Rune <= char.MaxValue && Mirrored.IndexOf((char)c.Rune) is >= 0 and var at)
                c.Shape = Fonts.ShapeOf(Mirrored[at ^ 1]);
            x += c.Advance;
        }
    }

    private static byte[] DepthsOf(ReadOnlySpan<TextChar> line)
    {
        var depths = new byte[line.Length];
        var (first, last) = (Open, Open);
        for (var i = 0; i < line.Length; i++)
        {
            depths[i] = IsNumber(line, i) ? last == Left ? RightInLeft : Right : DepthOf(line[i].Rune);
            if (depths[i] == Open || IsNumber(line, i))
                continue;
            last = depths[i];
            if (first == Open)
                first = last;
        }

        // Neutral characters get the direction of their neighbors if these are the same, otherwise that of the line.
        var (side, before) = (first == Left ? Left : Right, first == Left ? Left : Right);
        for (var i = 0; i < line.Length; i++)
        {
            if (depths[i] != Open)
            {
                before = depths[i] == Right ? Right : Left;
                continue;
            }
            var next = depths.AsSpan(i).IndexOfAnyExcept(Open) is >= 0 and var away ? Math.Min(depths[i + away], Left) : side;
            depths[i] = before == next ? before : side;
        }
        if (side == Left)
            depths.AsSpan().Replace(Right, RightInLeft);
        return depths;
    }

    private static byte DepthOf(int rune) => Has(rune) ? Left : Rune.IsValid(rune) && Rune.IsLetter(new(rune)) ? Right : Open;

    private static bool IsNumber(ReadOnlySpan<TextChar> line, int i) => IsDigit(line[i].Rune)
        || (InNumbers.Contains((char)line[i].Rune) && i > 0 && i + 1 < line.Length && IsDigit(line[i - 1].Rune) && IsDigit(line[i + 1].Rune));

    private static bool IsDigit(int rune) => rune is (>= '0' and <= '9') or (>= 0x660 and <= 0x669) or (>= 0x6F0 and <= 0x6F9);

    private static void TurnRuns(int[] order, byte[] depths, byte depth)
    {
        for (var start = 0; start < order.Length; start++)
        {
            var end = start;
            while (end < order.Length && depths[end] >= depth)
                end++;
            order.AsSpan(start, end - start).Reverse();
            start = end;
        }
    }
}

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

    // Embedding levels of bidirectional text. Odd levels are read from right to left. Neutral characters have no level yet.
    private const byte LeftToRight = 0, RightToLeft = 1, EmbeddedLeftToRight = 2, Neutral = 255;

    public static bool Has(int rune) =>
        rune is (>= 0x590 and <= 0x8FF) or (>= 0xFB1D and <= 0xFDFF) or (>= 0xFE70 and <= 0xFEFC)
            or (>= 0x10800 and <= 0x10FFF) or (>= 0x1E800 and <= 0x1EFFF);

    /// <summary>Reorders the characters of a line from logical order to visual order.</summary>
    public static void Arrange(Span<TextChar> line)
    {
        while (line is [.., { IsSpace: true } or { IsBreak: true }])
            line = line[..^1];
        var levels = LevelsOf(line);
        var order = Enumerable.Range(0, line.Length).ToArray();
        for (var level = EmbeddedLeftToRight; level >= RightToLeft; level--)
            ReverseRuns(order, levels, level);

        var x = 0f;
        foreach (var i in order)
        {
            ref var c = ref line[i];
            c.X = x;
            c.IsRightToLeft = levels[i] == RightToLeft;
            if (c.IsRightToLeft && c.Rune <= char.MaxValue && Mirrored.IndexOf((char)c.Rune) is >= 0 and var index)
                c.Shape = Fonts.ShapeOf(Mirrored[index ^ 1]);
            x += c.Advance;
        }
    }

    private static byte[] LevelsOf(ReadOnlySpan<TextChar> line)
    {
        var levels = new byte[line.Length];
        var (first, last) = (Neutral, Neutral);
        for (var i = 0; i < line.Length; i++)
        {
            levels[i] = IsNumber(line, i) ? last == RightToLeft ? EmbeddedLeftToRight : LeftToRight : LevelOf(line[i].Rune);
            if (levels[i] == Neutral || IsNumber(line, i))
                continue;
            last = levels[i];
            if (first == Neutral)
                first = last;
        }

        // Neutral characters get the direction of their neighbors if these are the same, otherwise that of the line.
        var (lineLevel, previous) = (first == RightToLeft ? RightToLeft : LeftToRight, first == RightToLeft ? RightToLeft : LeftToRight);
        for (var i = 0; i < line.Length; i++)
        {
            if (levels[i] != Neutral)
            {
                previous = levels[i] == LeftToRight ? LeftToRight : RightToLeft;
                continue;
            }
            var next = levels.AsSpan(i).IndexOfAnyExcept(Neutral) is >= 0 and var distance
                ? Math.Min(levels[i + distance], RightToLeft)
                : lineLevel;
            levels[i] = previous == next ? previous : lineLevel;
        }
        if (lineLevel == RightToLeft)
            levels.AsSpan().Replace(LeftToRight, EmbeddedLeftToRight);
        return levels;
    }

    private static byte LevelOf(int rune) =>
        Has(rune) ? RightToLeft : Rune.IsValid(rune) && Rune.IsLetter(new(rune)) ? LeftToRight : Neutral;

    private static bool IsNumber(ReadOnlySpan<TextChar> line, int i) => IsDigit(line[i].Rune)
        || (InNumbers.Contains((char)line[i].Rune) && i > 0 && i + 1 < line.Length
            && IsDigit(line[i - 1].Rune) && IsDigit(line[i + 1].Rune));

    private static bool IsDigit(int rune) => rune is (>= '0' and <= '9') or (>= 0x660 and <= 0x669) or (>= 0x6F0 and <= 0x6F9);

    private static void ReverseRuns(int[] order, byte[] levels, byte level)
    {
        for (var start = 0; start < order.Length; start++)
        {
            var end = start;
            while (end < order.Length && levels[end] >= level)
                end++;
            order.AsSpan(start, end - start).Reverse();
            start = end;
        }
    }
}

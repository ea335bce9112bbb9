using System.Globalization;

namespace Skirmish.Engine;

/// <summary>
/// Formatting tags in texts. They can be nested: <c>&lt;color=#RRGGBB&gt;</c> or <c>#RRGGBBAA</c>, <c>&lt;size=20&gt;</c>,
/// <c>&lt;b&gt;</c> and <c>&lt;i&gt;</c>. Tags without a matching start or end are shown as text.
/// </summary>
public static class Markup
{
    // A zero-width space prevents that the text is recognized as a tag.
    private const string Break = "<\u200B";
    private const int MaxTagLength = 20;

    /// <summary>Escapes a text so that it is shown literally. Must be used for text from other players.</summary>
    public static string Literal(string text) => text.Replace("<", Break);

    /// <summary>Removes all formatting, for example before a text is cut.</summary>
    public static string Strip(string text)
    {
        List<Mark> marks = [];
        Find(text, marks);
        for (var i = marks.Count - 1; i >= 0; i--)
            text = text.Remove(marks[i].Start, marks[i].Length);
        return text;
    }

    /// <summary>Finds all tags that have a matching start or end, in the order of the text.</summary>
    internal static void Find(string text, List<Mark> marks)
    {
        marks.Clear();
        for (var index = text.IndexOf('<'); index >= 0; index = text.IndexOf('<', index + 1))
        {
            var tag = text.AsSpan(index + 1);
            var length = tag[..Math.Min(tag.Length, MaxTagLength)].IndexOf('>');
            if (length >= 0 && Read(tag[..length]) is { } mark)
                marks.Add(mark with { Start = index, Length = length + 2 });
        }
        Pair(marks);
    }

    private static void Pair(List<Mark> marks)
    {
        for (var end = 0; end < marks.Count; end++)
        {
            if (!marks[end].Ends)
                continue;
            var start = end - 1;
            while (start >= 0 && (marks[start].Paired || marks[start].Ends || marks[start].Kind != marks[end].Kind))
                start--;
            if (start < 0)
                continue;
            marks[start] = marks[start] with { Paired = true };
            marks[end] = marks[end] with { Paired = true };
        }
        marks.RemoveAll(static mark => !mark.Paired);
    }

    private static Mark? Read(ReadOnlySpan<char> tag) => tag switch
    {
        "b" => new(MarkKind.Bold),
        "i" => new(MarkKind.Italic),
        "/b" => new(MarkKind.Bold, Ends: true),
        "/i" => new(MarkKind.Italic, Ends: true),
        "/size" => new(MarkKind.Size, Ends: true),
        "/color" => new(MarkKind.Color, Ends: true),
        _ when tag.StartsWith("size=") && float.TryParse(tag[5..], CultureInfo.InvariantCulture, out var size)
            && size is > 0 and <= 1000 => new(MarkKind.Size, Size: size),
        _ when tag.StartsWith("color=") && Color.TryParse(tag[6..], out var color) => new(MarkKind.Color, Color: color),
        _ => null,
    };
}

internal enum MarkKind { Color, Size, Bold, Italic }

internal readonly record struct Mark(
    MarkKind Kind, bool Ends = false, bool Paired = false, float Size = 0, Color Color = default, int Start = 0, int Length = 0);

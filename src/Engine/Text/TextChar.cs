namespace Skirmish.Engine;

/// <summary>A character with its position in a line.</summary>
internal record struct TextChar(int Index, int Rune, CharShape Shape, TextFormat Format, float Advance)
{
    public float X;

    /// <summary>True if the character belongs to right-to-left text.</summary>
    public bool IsRightToLeft;

    public readonly float Begin => IsRightToLeft ? X + Advance : X;

    public readonly float End => IsRightToLeft ? X : X + Advance;

    public readonly bool IsBreak => Rune == '\n';

    public readonly bool IsSpace => Rune is ' ' or '\t' or '\u3000';

    /// <summary>Chinese, Japanese and Korean text has no spaces, so lines can be broken between most characters.</summary>
    public readonly bool IsWide => Rune >= 0x2E80;
}

/// <summary>The formatting of a character.</summary>
internal struct TextFormat(in TextStyle style)
{
    private readonly TextStyle _style = style;

    public float Size = style.Size;
    public Color? Color;
    public bool Bold = style.Bold;
    public bool Italic = style.Italic;

    /// <summary>Applies a tag. An end tag restores the formatting of the innermost tag that is still open.</summary>
    public void ApplyTag(List<Mark> marks, int index)
    {
        var kind = marks[index].Kind;
        var openTag = FindOpenTag(marks, index, kind);
        switch (kind)
        {
            case MarkKind.Bold: Bold = _style.Bold || openTag is not null; break;
            case MarkKind.Italic: Italic = _style.Italic || openTag is not null; break;
            case MarkKind.Size: Size = openTag?.Size ?? _style.Size; break;
            case MarkKind.Color: Color = openTag?.Color; break;
        }
    }

    private static Mark? FindOpenTag(List<Mark> marks, int index, MarkKind kind)
    {
        var closed = 0;
        for (; index >= 0; index--)
        {
            if (marks[index].Kind != kind)
                continue;
            if (marks[index].Ends)
                closed++;
            else if (closed-- == 0)
                return marks[index];
        }
        return null;
    }
}

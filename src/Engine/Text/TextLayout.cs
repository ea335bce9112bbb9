using System.Runtime.InteropServices;
using System.Text;

namespace Skirmish.Engine;

/// <summary>A line of a text. Positions are relative to the upper left corner of the text, and increase downward.</summary>
/// <param name="First">Index of the first character in the text.</param>
public readonly record struct TextLine(int First, float Width, float Top, float Height)
{
    internal int Start { get; init; }
    internal int End { get; init; }
    internal float Base { get; init; }
}

/// <summary>
/// Arranges the characters of a text in lines, independent of the window's resolution. The object also stores how the text was
/// drawn last, so each visible text needs its own instance.
/// </summary>
public sealed partial class TextLayout
{
    // Height of a line and position of the baseline, relative to the font size.
    internal const float LineHeight = 1.2f;
    private const float BaseLine = 0.95f;

    // Allows for rounding errors, so that a text fits into its measured width.
    private const float Tolerance = 0.01f;

    private static readonly TextLayout Scratch = new();
    private static readonly List<Mark> Marks = [];

    private readonly List<TextChar> _chars = [];
    private readonly List<TextLine> _lines = [];
    private bool _hasRightToLeft;
    private (string Text, TextStyle Style, Vector2 Box) _arranged = ("", default, default);

    public IReadOnlyList<TextLine> Lines => _lines;

    public float Width { get; private set; }

    public float Height { get; private set; }

    /// <summary>True if a word was too long for a line.</summary>
    public bool BreaksWords { get; private set; }

    /// <summary>The number of visible characters, including tags.</summary>
    public int Visible { get; private set; }

    /// <summary>Arranges the text. Does nothing if nothing has changed.</summary>
    public void Arrange(string text, in TextStyle style, Vector2 box)
    {
        if (_arranged == (text, style, box) && _lines.Count > 0)
            return;
        _arranged = (text, style, box);
        Read(text, style);
        BreakLines(style, box);
    }

    /// <summary>Measures the size of a text with the given maximum width.</summary>
    public static Vector2 Measure(string text, in TextStyle style, float width = float.PositiveInfinity)
    {
        Scratch.Arrange(text, style, new(width, float.PositiveInfinity));
        return new(Scratch.Width, Scratch.Height);
    }

    /// <summary>Returns the text if it fits into the box. Otherwise shortens it and adds "…".</summary>
    public static string Shorten(string text, in TextStyle style, Vector2 box)
    {
        Scratch.Arrange(text, style with { Wrap = true, Cut = true }, box);
        return Scratch.Visible >= text.Length ? text : text[..Scratch.Visible] + "…";
    }

    /// <summary>
    /// The upper left corner of a character, relative to that of the text. For an index after the last character, the end of the
    /// text.
    /// </summary>
    public Vector2 PositionOf(int index)
    {
        foreach (var line in CollectionsMarshal.AsSpan(_lines))
        {
            for (var i = line.Start; i < line.End; i++)
            {
                if (_chars[i].Index >= index)
                    return new(_chars[i].Begin, line.Top);
            }
        }
        return _lines.Count == 0 ? default : EndOf(_lines[^1]);
    }

    /// <summary>
    /// The index of the character boundary that is closest to a position. See <see cref="PositionOf"/> for the coordinates.
    /// </summary>
    public int IndexAt(Vector2 point)
    {
        var line = _lines.FindIndex(line => point.Y < line.Top + line.Height);
        if (line < 0)
            line = _lines.Count - 1;
        var nearest = line + 1 < _lines.Count ? _lines[line + 1].First : _arranged.Text.Length;
        var minDistance = Math.Abs(point.X - EndOf(_lines[line]).X);
        for (var i = _lines[line].Start; i < _lines[line].End; i++)
        {
            if (Math.Abs(point.X - _chars[i].Begin) is var distance && distance <= minDistance)
                (nearest, minDistance) = (_chars[i].Index, distance);
        }
        return nearest;
    }

    private Vector2 EndOf(TextLine line)
    {
        if (line.Start == line.End)
            return new(0, line.Top);
        return new(_chars[line.End - 1].End, line.Top);
    }

    private void Read(string text, in TextStyle style)
    {
        _chars.Clear();
        _chars.EnsureCapacity(text.Length);
        _hasRightToLeft = false;
        Marks.Clear();
        if (style.Markup)
            Markup.Find(text, Marks);

        var format = new TextFormat(style);
        var mark = 0;
        for (var i = 0; i < text.Length;)
        {
            if (mark < Marks.Count && Marks[mark].Start == i)
            {
                i += Marks[mark].Length;
                format.ApplyTag(Marks, mark++);
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var length);
            var shape = Fonts.ShapeOf(Arabic.Shape(text, i, rune.Value), style.Heavy);
            _hasRightToLeft |= RightToLeftText.Has(rune.Value);
            _chars.Add(new(i, rune.Value, shape, format, shape.Advance * format.Size));
            i += length;
        }
    }
}

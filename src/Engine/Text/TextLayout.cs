using System.Runtime.InteropServices;
using System.Text;

namespace Skirmish.Engine;

/// <summary>A line as it was laid out, measured from the upper left corner of the text downward.</summary>
/// <param name="First">The place in the text of its first character.</param>
public readonly record struct TextLine(int First, float Width, float Top, float Height)
{
    internal int Start { get; init; }
    internal int End { get; init; }
    internal float Base { get; init; }
}

/// <summary>
/// Places the characters of a text in lines, in units that do not depend on the window. It also remembers how it was last
/// drawn, so each text on the screen has a layout of its own.
/// </summary>
public sealed partial class TextLayout
{
    // A line is so high, and its letters stand so deep in it, in shares of the type size.
    internal const float LineHeight = 1.2f;
    private const float BaseLine = 0.95f;

    // Widths are sums of shares: a text must fit into the width that was measured for it.
    private const float Tolerance = 0.01f;

    private static readonly TextLayout Scratch = new();
    private static readonly List<Mark> Marks = [];

    private readonly List<TextChar> _chars = [];
    private readonly List<TextLine> _lines = [];
    private bool _hasLeftward;
    private (string Text, TextStyle Style, Vector2 Box) _done = ("", default, default);

    public IReadOnlyList<TextLine> Lines => _lines;

    public float Width { get; private set; }

    public float Height { get; private set; }

    /// <summary>A word was too long for a line.</summary>
    public bool BreaksWords { get; private set; }

    /// <summary>How many characters of the text have found room, marks included.</summary>
    public int Visible { get; private set; }

    /// <summary>Does nothing when nothing has changed.</summary>
    public void Arrange(string text, in TextStyle style, Vector2 box)
    {
        if (_done == (text, style, box) && _lines.Count > 0)
            return;
        _done = (text, style, box);
        Read(text, style);
        BreakLines(style, box);
    }

    /// <summary>As wide and high as the text wants to be within a width.</summary>
    public static Vector2 Measure(string text, in TextStyle style, float width = float.PositiveInfinity)
    {
        Scratch.Arrange(text, style, new(width, float.PositiveInfinity));
        return new(Scratch.Width, Scratch.Height);
    }

    /// <summary>The text if the box shows all of it, otherwise as much as leaves room for "…".</summary>
    public static string Shorten(string text, in TextStyle style, Vector2 box)
    {
        Scratch.Arrange(text, style with { Wrap = true, Cut = true }, box);
        return Scratch.Visible >= text.Length ? text : text[..Scratch.Visible] + "…";
    }

    /// <summary>The upper left corner of a character, from the text's own; behind the last one, the end of the text.</summary>
    public Vector2 PlaceOf(int index)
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

    /// <summary>The character boundary nearest to a point, measured like <see cref="PlaceOf"/>.</summary>
    public int IndexAt(Vector2 point)
    {
        var line = _lines.FindIndex(line => point.Y < line.Top + line.Height);
        if (line < 0)
            line = _lines.Count - 1;
        var (nearest, least) = (line + 1 < _lines.Count ? _lines[line + 1].First : _done.Text.Length, Math.Abs(point.X - EndOf(_lines[line]).X));
        for (var i = _lines[line].Start; i < _lines[line].End; i++)
        {
            if (Math.Abs(point.X - _chars[i].Begin) is var away && away <= least)
                (nearest, least) = (_chars[i].Index, away);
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
        _hasLeftward = false;
        Marks.Clear();
        if (style.Markup)
            Markup.Find(text, Marks);

        var look = new TextLook(style);
        var mark = 0;
        for (var i = 0; i < text.Length;)
        {
            if (mark < Marks.Count && Marks[mark].Start == i)
            {
                i += Marks[mark].Length;
                look.Heed(Marks, mark++);
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var length);
            var shape = Fonts.ShapeOf(Arabic.Shape(text, i, rune.Value), style.Heavy);
            _hasLeftward |= Leftward.Has(rune.Value);
            _chars.Add(new(i, rune.Value, shape, look, shape.Advance * look.Size));
            i += length;
        }
    }
}

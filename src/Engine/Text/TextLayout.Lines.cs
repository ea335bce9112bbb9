using System.Runtime.InteropServices;
using System.Text;

namespace Skirmish.Engine;

public sealed partial class TextLayout
{
    private const string NotAtLineStart = ",.!?:;)]}%、。，．！？：；）］｝」』】〉》’”…—ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ";
    private const string NotAtLineEnd = "([{（［｛「『【〈《‘“";

    private const int Ellipsis = '…';

    private void BreakLines(in TextStyle style, Vector2 box)
    {
        _lines.Clear();
        Width = Height = 0;
        BreaksWords = false;
        Visible = _arranged.Text.Length;

        var limit = style.Wrap ? box.X + Tolerance : float.PositiveInfinity;
        var start = 0;
        while (start <= _chars.Count)
        {
            var end = EndOfLine(start, limit);
            if (!AddLine(start, end, style, box))
            {
                EndWithEllipsis(style, box);
                return;
            }
            var isLast = end == _chars.Count && (end == start || !_chars[end - 1].IsBreak);
            start = isLast ? end + 1 : end;
        }
    }

    private int EndOfLine(int start, float limit)
    {
        var x = 0f;
        var lastBreak = start;
        for (var i = start; i < _chars.Count; i++)
        {
            var c = _chars[i];
            if (c.IsBreak)
                return i + 1;
            if (x + c.Advance > limit && i > start && !c.IsSpace)
            {
                BreaksWords |= lastBreak == start;
                return lastBreak > start ? lastBreak : i;
            }
            x += c.Advance;
            if (CanBreakAfter(i))
                lastBreak = i + 1;
        }
        return _chars.Count;
    }

    private bool CanBreakAfter(int i)
    {
        if (i + 1 == _chars.Count)
            return false;
        var (c, next) = (_chars[i], _chars[i + 1]);
        if (c.IsSpace)
            return !next.IsSpace;
        return (c.IsWide || next.IsWide || c.Rune == '-')
            && !next.IsSpace && !Has(NotAtLineStart, next.Rune) && !Has(NotAtLineEnd, c.Rune);
    }

    /// <summary>Returns false if there is not enough space for another line.</summary>
    private bool AddLine(int start, int end, in TextStyle style, Vector2 box)
    {
        var chars = CollectionsMarshal.AsSpan(_chars)[start..end];
        var (x, width, size) = (0f, 0f, 0f);
        foreach (ref var c in chars)
        {
            c.X = x;
            x += c.Advance;
            size = Math.Max(size, c.Format.Size);
            if (!c.IsSpace)
                width = x;
        }
        if (_hasRightToLeft)
            RightToLeftText.Arrange(chars);
        if (size == 0)
            size = style.Size;

        var first = start < _chars.Count ? _chars[start].Index : _arranged.Text.Length;
        var height = size * LineHeight * style.LineSpacing;
        if (style.Cut && _lines.Count > 0 && Height + height > box.Y + Tolerance)
        {
            Visible = first;
            return false;
        }

        var baseLine = Height + height / 2 + (BaseLine - LineHeight / 2) * size;
        _lines.Add(new(first, width, Height, height) { Start = start, End = end, Base = baseLine });
        Width = Math.Max(Width, width);
        Height += height;
        return true;
    }

    // Shortens the last line and adds "…".
    private void EndWithEllipsis(in TextStyle style, Vector2 box)
    {
        var line = _lines[^1];
        var ellipsis = Fonts.ShapeOf(Ellipsis, style.Heavy);
        var (end, x) = (line.Start, 0f);
        while (end < _chars.Count - 1 && !_chars[end].IsBreak
            && x + _chars[end].Advance + ellipsis.Advance * _chars[end].Format.Size <= box.X)
            x += _chars[end++].Advance;
        while (end > line.Start && _chars[end - 1].IsSpace)
            end--;

        var last = _chars[Math.Max(line.Start, end - 1)];
        Visible = _chars[end].Index;
        _chars[end] = new(Visible, Ellipsis, ellipsis, last.Format, ellipsis.Advance * last.Format.Size);
        _lines.RemoveAt(_lines.Count - 1);
        Height = line.Top;
        Width = _lines.Count == 0 ? 0 : _lines.Max(above => above.Width);
        AddLine(line.Start, end + 1, style, box);
    }

    private static bool Has(string characters, int rune) => rune <= char.MaxValue && characters.Contains((char)rune);
}

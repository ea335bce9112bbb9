using System.Runtime.InteropServices;

namespace Skirmish.Engine;

public sealed partial class TextLayout
{
    // How much larger or smaller a moving text may be drawn than its glyphs were painted.
    private const float Stretch = 1.5f;

    private Matrix3x2 _drawnAt;
    private float _paintedFor;

    internal ReadOnlySpan<TextLine> LineSpan => CollectionsMarshal.AsSpan(_lines);

    internal ReadOnlySpan<TextChar> CharsOf(in TextLine line) => CollectionsMarshal.AsSpan(_chars)[line.Start..line.End];

    /// <summary>
    /// Whether the text is where it was when last drawn. Only then are glyphs painted for its exact size: one that grows or
    /// flies uses those it has, as long as they will do.
    /// </summary>
    internal bool Rests(in Matrix3x2 place, ref float scale)
    {
        var rests = _drawnAt == place || _paintedFor == 0;
        _drawnAt = place;
        if (!rests && scale < _paintedFor * Stretch && scale > _paintedFor / Stretch)
            scale = _paintedFor;
        _paintedFor = scale;
        return rests;
    }
}

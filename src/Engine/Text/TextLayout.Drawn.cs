using System.Runtime.InteropServices;

namespace Skirmish.Engine;

public sealed partial class TextLayout
{
    // How much larger or smaller a moving text may be drawn than its glyphs were painted.
    private const float Stretch = 1.5f;

    private int _drawnIn;
    private Matrix3x2 _drawnAt;
    private float _drawnFor, _paintedFor;
    private bool _rests;

    internal ReadOnlySpan<TextLine> LineSpan => CollectionsMarshal.AsSpan(_lines);

    internal ReadOnlySpan<TextChar> CharsOf(in TextLine line) => CollectionsMarshal.AsSpan(_chars)[line.Start..line.End];

    /// <summary>
    /// Whether the text is where it was in the last frame. Only then are glyphs painted for its exact size: one that grows or
    /// flies uses those it has, as long as they will do. Its outline and its shadow, which are drawn before it, do the same.
    /// </summary>
    internal bool Rests(in Matrix3x2 place, ref float scale)
    {
        if (_drawnIn != Clock.Frame || _drawnFor != scale)
        {
            _rests = _drawnAt == place || _paintedFor == 0;
            (_drawnIn, _drawnAt, _drawnFor) = (Clock.Frame, place, scale);
            if (_rests || scale >= _paintedFor * Stretch || scale <= _paintedFor / Stretch)
                _paintedFor = scale;
        }
        scale = _paintedFor;
        return _rests;
    }
}

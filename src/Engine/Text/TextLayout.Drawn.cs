using System.Runtime.InteropServices;

namespace Skirmish.Engine;

public sealed partial class TextLayout
{
    // Glyphs of a moving text are scaled up to this factor before they are rendered again.
    private const float Stretch = 1.5f;

    private int _drawnIn;
    private Matrix3x2 _drawnAt;
    private float _drawnFor, _paintedFor;
    private bool _rests;

    internal ReadOnlySpan<TextLine> LineSpan => CollectionsMarshal.AsSpan(_lines);

    internal ReadOnlySpan<TextChar> CharsOf(in TextLine line) => CollectionsMarshal.AsSpan(_chars)[line.Start..line.End];

    /// <summary>
    /// Returns true if the text has not moved since the last frame. Only static texts are rendered at their exact size. Moving or
    /// growing texts reuse existing glyphs by scaling them. The result is the same for outline, shadow and text.
    /// </summary>
    internal bool IsStatic(in Matrix3x2 transform, ref float scale)
    {
        if (_drawnIn != Clock.Frame || _drawnFor != scale)
        {
            _rests = _drawnAt == transform || _paintedFor == 0;
            (_drawnIn, _drawnAt, _drawnFor) = (Clock.Frame, transform, scale);
            if (_rests || scale >= _paintedFor * Stretch || scale <= _paintedFor / Stretch)
                _paintedFor = scale;
        }
        scale = _paintedFor;
        return _rests;
    }
}

using System.Runtime.InteropServices;

namespace Skirmish.Engine;

public sealed partial class TextLayout
{
    // Glyphs of a moving text are scaled up to this factor before they are rendered again.
    private const float Stretch = 1.5f;

    private int _lastFrame;
    private Matrix3x2 _lastTransform;
    private float _lastScale, _renderedScale;
    private bool _isStatic;

    internal ReadOnlySpan<TextLine> LineSpan => CollectionsMarshal.AsSpan(_lines);

    internal ReadOnlySpan<TextChar> CharsOf(in TextLine line) => CollectionsMarshal.AsSpan(_chars)[line.Start..line.End];

    /// <summary>
    /// Returns true if the text has not moved since the last frame. Only static texts are rendered at their exact size. Moving or
    /// growing texts reuse existing glyphs by scaling them. Further calls in the same frame return the same result, so that outline,
    /// shadow and text match.
    /// </summary>
    internal bool IsStatic(in Matrix3x2 transform, ref float scale)
    {
        if (_lastFrame != Clock.Frame || _lastScale != scale)
        {
            _isStatic = _lastTransform == transform || _renderedScale == 0;
            (_lastFrame, _lastTransform, _lastScale) = (Clock.Frame, transform, scale);
            if (_isStatic || scale >= _renderedScale * Stretch || scale <= _renderedScale / Stretch)
                _renderedScale = scale;
        }
        scale = _renderedScale;
        return _isStatic;
    }
}

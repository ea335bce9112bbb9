using Silk.NET.OpenGL;

namespace Skirmish.Engine;

/// <summary>
/// While <see cref="Display.PaintsOnlyChanges"/> is true, the window's image is kept between frames, and only the changed areas are
/// drawn again.
/// </summary>
public sealed partial class Batch
{
    private readonly Changes _changes = new();
    private readonly List<Run> _changedRuns = [];
    private Target? _storedImage;
    private bool _storesImage, _hasChanged;

    // The background color that the next drawing must start with. Null if it was already applied.
    private Color? _clearColor;
    private bool _isLayered;

    /// <summary>Copies the stored image to the window. Returns false if the window already shows it.</summary>
    /// <param name="always">True if the window's content may have been lost.</param>
    public bool Present(bool always)
    {
        if (!_storesImage || !_storedImage)
            return true;
        if (_clearColor is { } color)
        {
            SetTarget(_storedImage, _storedImage.Width, _storedImage.Height);
            Clear(color);
            _changes.Invalidate();
            (_clearColor, _hasChanged) = (null, true);
        }
        if (!_hasChanged && !always)
            return false;

        _hasChanged = false;
        CopyToWindow(_storedImage);
        return true;
    }

    private void SetStoring(bool on)
    {
        if (_storesImage == on)
            return;
        _storesImage = on;
        _changes.Invalidate();
    }

    // Returns null to draw directly into the window.
    private Target? GetStoredImage(int width, int height)
    {
        if (!_storesImage)
            return null;
        if (Target.Resize(ref _storedImage, width, height))
            _changes.Invalidate();
        return _storedImage;
    }

    // Render targets are upside down, so the copy flips the image.
    private void CopyToWindow(Target picture)
    {
        BeginCopy(picture.GpuTexture);
        _gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        var (width, height) = (picture.Width, picture.Height);
        _gl.BlitFramebuffer(0, 0, width, height, 0, height, width, 0, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        EndCopy();
    }

    private void DrawChanges()
    {
        if (_clearColor is { } background)
        {
            // The change detection does not include what was drawn on top of the last image.
            if (_isLayered)
                _changes.Invalidate();
            (_clearColor, _isLayered) = (null, false);
            var isFilled = RemoveCovered();
            DrawAreas(FindChanges(background), isFilled ? null : background);
        }
        else
        {
            (_isLayered, _hasChanged) = (true, true);
            DrawRuns(_runs, _quads);
        }
    }

    private int EndOf(int run, int quads) => run + 1 < _runs.Count ? _runs[run + 1].First : quads;

    // Removes everything below an opaque background that covers the whole window. Returns false if there is none.
    private bool RemoveCovered()
    {
        for (var i = _runs.Count - 1; i >= 0; i--)
        {
            if (!_runs[i].Texture.Opaque || _runs[i].Clip != null)
                continue;
            for (var quad = EndOf(i, _quads) - 1; quad >= _runs[i].First; quad--)
            {
                if (!CoversWindow(this[quad]))
                    continue;
                _runs[i] = _runs[i] with { First = quad };
                _runs.RemoveRange(0, i);
                return true;
            }
        }
        return false;
    }

    private bool CoversWindow(ReadOnlySpan<Vertex> corners)
    {
        var (low, high) = (corners[0].Position, corners[2].Position);
        return low.X <= 0 && low.Y <= 0 && high.X >= _width && high.Y >= _height
            && corners[1].Position == new Vector2(low.X, high.Y) && corners[3].Position == new Vector2(high.X, low.Y)
            && (corners[0].Paint.Tint & corners[1].Paint.Tint & corners[2].Paint.Tint & corners[3].Paint.Tint) >> 24 == 255;
    }

    private List<ClipArea> FindChanges(Color background)
    {
        _changes.Begin(_width, _height, background);
        for (var i = 0; i < _runs.Count; i++)
        {
            for (var quad = _runs[i].First; quad < EndOf(i, _quads); quad++)
                _changes.Add(this[quad], _runs[i].Texture, _runs[i].Clip);
        }
        return _changes.Find();
    }

    private void DrawAreas(List<ClipArea> areas, Color? background)
    {
        if (areas.Count == 0)
            return;

        // The quads that an area needs are copied to the end of the list.
        var quads = _quads;
        foreach (var area in areas)
        {
            if (background is { } color)
            {
                SetClip(area);
                Clear(color);
            }
            DrawnPixels += area.Width * area.Height;
            for (var i = 0; i < _runs.Count; i++)
                Copy(_runs[i], EndOf(i, quads), _runs[i].Clip is { } clip ? Intersect(clip, area) : area);
        }
        DrawRuns(_changedRuns, _quads);
        _changedRuns.Clear();
        _hasChanged = true;
    }

    private void Copy(Run run, int end, ClipArea part)
    {
        var first = _quads;
        for (var quad = run.First; quad < end; quad++)
        {
            var (low, high) = Changes.Bounds(this[quad]);
            if (low.X >= part.X + part.Width || high.X <= part.X || low.Y >= part.Y + part.Height || high.Y <= part.Y)
                continue;
            Grow(_quads + 1);
            this[quad].CopyTo(this[_quads++]);
        }
        if (_quads > first)
            _changedRuns.Add(run with { Clip = part, First = first });
    }

    private static ClipArea Intersect(ClipArea a, ClipArea b)
    {
        var (x, y) = (Math.Max(a.X, b.X), Math.Max(a.Y, b.Y));
        return new(x, y, Math.Min(a.X + a.Width, b.X + b.Width) - x, Math.Min(a.Y + a.Height, b.Y + b.Height) - y);
    }
}

using Silk.NET.OpenGL;

namespace Skirmish.Engine;

/// <summary>
/// While <see cref="Display.PaintsOnlyChanges"/> is true, the window's image is kept between frames, and only the changed areas are
/// drawn again.
/// </summary>
public sealed partial class Batch
{
    private readonly Changes _changes = new();
    private readonly List<Run> _parts = [];
    private Target? _kept;
    private bool _keeps, _differs;

    // Background color of the next image, until something is drawn.
    private Color? _clearColor;
    private bool _isLayered;

    /// <summary>Copies the stored image to the window. Returns false if the window already shows it.</summary>
    /// <param name="always">True if the window's content may have been lost.</param>
    public bool Present(bool always)
    {
        if (!_keeps || !_kept)
            return true;
        if (_clearColor is { } color)
        {
            SetTarget(_kept, _kept.Width, _kept.Height);
            Clear(color);
            _changes.Forget();
            (_clearColor, _differs) = (null, true);
        }
        if (!_differs && !always)
            return false;

        _differs = false;
        Show(_kept);
        return true;
    }

    private void Keep(bool on)
    {
        if (_keeps == on)
            return;
        _keeps = on;
        _changes.Forget();
    }

    // Returns null to draw directly into the window.
    private Target? FindKept(int width, int height)
    {
        if (!_keeps)
            return null;
        if (Target.Resize(ref _kept, width, height))
            _changes.Forget();
        return _kept;
    }

    // Render targets are upside down, so the copy flips the image.
    private void Show(Target picture)
    {
        BeginCopy(picture.GpuTexture);
        _gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        var (width, height) = (picture.Width, picture.Height);
        _gl.BlitFramebuffer(0, 0, width, height, 0, height, width, 0, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        EndCopy();
    }

    private void DrawChanges()
    {
        if (_clearColor is { } wipe)
        {
            // The change detection does not include what was drawn on top of the last image.
            if (_isLayered)
                _changes.Forget();
            (_clearColor, _isLayered) = (null, false);
            var isFilled = RemoveCovered();
            DrawParts(FindChanges(wipe), isFilled ? null : wipe);
        }
        else
        {
            (_isLayered, _differs) = (true, true);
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
                if (!Hides(this[quad]))
                    continue;
                _runs[i] = _runs[i] with { First = quad };
                _runs.RemoveRange(0, i);
                return true;
            }
        }
        return false;
    }

    private bool Hides(ReadOnlySpan<Vertex> corners)
    {
        var (low, high) = (corners[0].Position, corners[2].Position);
        return low.X <= 0 && low.Y <= 0 && high.X >= _width && high.Y >= _height
            && corners[1].Position == new Vector2(low.X, high.Y) && corners[3].Position == new Vector2(high.X, low.Y)
            && (corners[0].Paint.Tint & corners[1].Paint.Tint & corners[2].Paint.Tint & corners[3].Paint.Tint) >> 24 == 255;
    }

    private List<ClipArea> FindChanges(Color wipe)
    {
        _changes.Begin(_width, _height, wipe);
        for (var i = 0; i < _runs.Count; i++)
        {
            for (var quad = _runs[i].First; quad < EndOf(i, _quads); quad++)
                _changes.Add(this[quad], _runs[i].Texture, _runs[i].Clip);
        }
        return _changes.Find();
    }

    private void DrawParts(List<ClipArea> areas, Color? wipe)
    {
        if (areas.Count == 0)
            return;

        // The quads that an area needs are copied to the end of the list.
        var quads = _quads;
        foreach (var area in areas)
        {
            if (wipe is { } color)
            {
                SetClip(area);
                Clear(color);
            }
            DrawnPixels += area.Width * area.Height;
            for (var i = 0; i < _runs.Count; i++)
                Copy(_runs[i], EndOf(i, quads), _runs[i].Clip is { } clip ? Common(clip, area) : area);
        }
        DrawRuns(_parts, _quads);
        _parts.Clear();
        _differs = true;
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
            _parts.Add(run with { Clip = part, First = first });
    }

    private static ClipArea Common(ClipArea a, ClipArea b)
    {
        var (x, y) = (Math.Max(a.X, b.X), Math.Max(a.Y, b.Y));
        return new(x, y, Math.Min(a.X + a.Width, b.X + b.Width) - x, Math.Min(a.Y + a.Height, b.Y + b.Height) - y);
    }
}

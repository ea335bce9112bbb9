using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>
/// A texture with rows of images of similar height, filled from left to right. The pixels only exist on the graphics card.
/// </summary>
internal sealed class AtlasPage
{
    private const int Gap = 1;

    // Row heights are rounded up to a multiple of this, so that rows are filled better.
    private const int RowHeightStep = 16;

    // Frames after which an image counts as invisible. Allows for blinking.
    private const int VisibleFrames = 100;

    private readonly List<Row> _rows = [];
    private readonly GpuTexture _texture = new(Atlas.PageSize, Atlas.PageSize, null) { CreatedAt = Clock.Frame, CanDiscardPixels = true };
    private int _bottom = Gap;

    private static Batch Batch => Display.Window!.Batch;

    public int CreatedAt => _texture.CreatedAt;

    public bool IsShown => Clock.Frame - _texture.LastDrawn < VisibleFrames;

    public bool IsHalfFull => _bottom > Atlas.PageSize / 2;

    /// <summary>Reserves an area. Returns null if there is not enough space.</summary>
    public SKRectI? Allocate(int width, int height)
    {
        var rowHeight = (height + RowHeightStep - 1) / RowHeightStep * RowHeightStep;
        var row = FindRow(width, height, rowHeight + height / 4);
        if (row is null && _bottom + rowHeight < Atlas.PageSize)
        {
            _rows.Add(row = new() { Top = _bottom, Height = rowHeight });
            _bottom += rowHeight + Gap;
        }

        // If there is no space for another row, higher rows are used too.
        row ??= FindRow(width, height, Atlas.PageSize);
        if (row is null)
            return null;

        var area = SKRectI.Create(row.UsedWidth, row.Top, width, height);
        row.UsedWidth += width + Gap;
        return area;
    }

    public TextureArea Paint<T>(SKRectI area, T content, Action<SKCanvas, T> paint)
    {
        // Uploads the transparent gaps too, because texture filtering reads the neighboring pixels.
        using var picture = new SKBitmap(Texture.PixelInfo(area.Width + 2 * Gap, area.Height + 2 * Gap), SKBitmapAllocFlags.ZeroPixels);
        using var canvas = new SKCanvas(picture);
        canvas.Translate(Gap, Gap);
        canvas.ClipRect(SKRect.Create(area.Width, area.Height));
        paint(canvas, content);
        Batch.Upload(picture, _texture, area.Left - Gap, area.Top - Gap);
        return TextureArea.Of(_texture, area);
    }

    /// <summary>Copies an area from another page.</summary>
    public TextureArea Copy(SKRectI area, GpuTexture from, int left, int top)
    {
        Batch.Copy(from, SKRectI.Create(left, top, area.Width, area.Height), _texture, area.Left, area.Top);
        return TextureArea.Of(_texture, area);
    }

    /// <summary>Finds the row with the smallest sufficient height.</summary>
    private Row? FindRow(int width, int height, int maxHeight)
    {
        Row? best = null;
        foreach (var row in _rows)
        {
            if (row.Height < height || row.Height > maxHeight || row.UsedWidth + width >= Atlas.PageSize)
                continue;
            best = row;
            maxHeight = row.Height - 1;
        }
        return best;
    }

    /// <summary>Frees the texture immediately, because unused objects could still hold a reference to the page.</summary>
    public void FreeTexture()
    {
        _texture.Handle?.Free();
        _texture.Handle = null;
        _texture.IsDiscarded = true;
    }

    private sealed class Row
    {
        public int Top, Height, UsedWidth = Gap;
    }
}

using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>A sheet with rows of things of about the same height, each filled from the left.</summary>
internal sealed class AtlasPage
{
    private const int Gap = 1;

    // Rows are as high as a multiple of this: few heights leave few rows half empty.
    private const int Step = 16;

    // Frames. What blinks or hides for a moment is still shown.
    private const int Moment = 100;

    private readonly List<Row> _rows = [];
    private readonly Sheet _sheet;
    private readonly SKCanvas _canvas;
    private int _bottom;

    public int BegunAt => _sheet.BegunAt;

    public bool IsShown => Clock.Frame - _sheet.LastDrawn < Moment;

    public bool IsHalfFull => _bottom > Atlas.PageSize / 2;

    public AtlasPage()
    {
        var pixels = new SKBitmap(Texture.PixelInfo(Atlas.PageSize, Atlas.PageSize), SKBitmapAllocFlags.ZeroPixels);
        _sheet = new(Atlas.PageSize, Atlas.PageSize, pixels) { BegunAt = Clock.Frame, Changed = [] };
        _canvas = new(pixels);
    }

    /// <summary>Null when the page is too full.</summary>
    public SKRectI? Find(int width, int height)
    {
        var rowHeight = (height + Step - 1) / Step * Step;
        var row = FindRow(width, height, rowHeight + height / 4);
        if (row is null && _bottom + rowHeight <= Atlas.PageSize)
        {
            _rows.Add(row = new() { Top = _bottom, Height = rowHeight });
            _bottom += rowHeight + Gap;
        }

        // With no room for rows any more, what is left of higher ones will do.
        row ??= FindRow(width, height, Atlas.PageSize);
        if (row is null)
            return null;

        var area = SKRectI.Create(row.Used, row.Top, width, height);
        row.Used += width + Gap;
        return area;
    }

    public Spot Paint<T>(SKRectI area, T what, Action<SKCanvas, T> paint)
    {
        _canvas.Save();
        _canvas.ClipRect(area);
        _canvas.Translate(area.Left, area.Top);
        paint(_canvas, what);
        _canvas.Restore();
        return Send(area);
    }

    /// <summary>Copies what lies there on another page. Beyond the edges of that there is nothing.</summary>
    public Spot Copy(SKRectI area, Sheet from, int left, int top)
    {
        var part = SKRectI.Intersect(SKRectI.Create(left, top, area.Width, area.Height), from.Area);
        for (var y = part.Top; y < part.Bottom; y++)
            PixelsOf(from, part.Left, y, part.Width).CopyTo(PixelsOf(_sheet, area.Left + part.Left - left, area.Top + y - top, part.Width));
        return Send(area);
    }

    private static Span<byte> PixelsOf(Sheet sheet, int x, int y, int count)
    {
        const int Bytes = 4;
        return sheet.Pixels!.GetPixelSpan().Slice((x + y * sheet.Width) * Bytes, count * Bytes);
    }

    // With the pixels around it, for edges are drawn a little smoothed. What lies between the things is never sent.
    private Spot Send(SKRectI area)
    {
        _sheet.Changed.Add(SKRectI.Intersect(SKRectI.Inflate(area, 1, 1), _sheet.Area));
        return Spot.Of(_sheet, area);
    }

    /// <summary>The lowest that is high enough.</summary>
    private Row? FindRow(int width, int height, int highest)
    {
        Row? found = null;
        foreach (var row in _rows)
        {
            if (row.Height < height || row.Height > highest || row.Used + width > Atlas.PageSize)
                continue;
            found = row;
            highest = row.Height - 1;
        }
        return found;
    }

    /// <summary>At once: whatever has lain here and is not shown any more would hold on to the page.</summary>
    public void GiveUp()
    {
        _canvas.Dispose();
        _sheet.Pixels!.Dispose();
        _sheet.OnCard?.GiveBack();
        _sheet.OnCard = null;
        _sheet.IsGone = true;
    }

    private sealed class Row
    {
        public int Top, Height, Used;
    }
}

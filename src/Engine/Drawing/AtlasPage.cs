using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>A sheet with rows of things of about the same height, each filled from the left.</summary>
internal sealed class AtlasPage
{
    private const int Gap = 1;

    private readonly List<Row> _rows = [];
    private readonly Sheet _sheet;
    private readonly SKCanvas _canvas;
    private int _bottom;

    public int BegunAt => _sheet.BegunAt;

    public AtlasPage()
    {
        var pixels = new SKBitmap(Texture.PixelInfo(Atlas.PageSize, Atlas.PageSize));
        pixels.Erase(SKColors.Transparent);
        _sheet = new(Atlas.PageSize, Atlas.PageSize, pixels) { BegunAt = Clock.Frame };
        _canvas = new(pixels);
    }

    /// <summary>Null when the page is too full.</summary>
    public SKRectI? Find(int width, int height)
    {
        var row = _rows.Find(r => r.Height >= height && r.Height <= height + height / 4 && r.Used + width <= Atlas.PageSize);
        if (row is null && _bottom + height > Atlas.PageSize)
            return null;
        if (row is null)
        {
            _rows.Add(row = new() { Top = _bottom, Height = height });
            _bottom += height + Gap;
        }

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
        _sheet.Changed.Add(area);
        return Spot.Of(_sheet, area);
    }

    /// <summary>At once: whatever has lain here and is not shown any more would hold on to the page.</summary>
    public void GiveUp()
    {
        _canvas.Dispose();
        _sheet.Pixels!.Dispose();
        _sheet.OnCard = null;
    }

    private sealed class Row
    {
        public int Top, Height, Used;
    }
}

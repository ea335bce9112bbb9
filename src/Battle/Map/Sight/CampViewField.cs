namespace Skirmish.Battle;

/// <summary>The cells that one camp can see. Each item is a visible circle, for example around a unit.</summary>
public class CampViewField
{
    private Map _map = null!;
    private CampViewFieldItem? _items;
    private bool _isFullyVisible;

    // The number of items that cover each cell, and the frame in which it was last visible.
    private int[] _viewerCounts = [];
    private int[] _invisibleFrames = [];

    public void Initialize(Map map)
    {
        _map = map;
        _items = null;
        _isFullyVisible = map.Context.FullView;
        _viewerCounts = new int[map.GridCnt];
        _invisibleFrames = new int[map.GridCnt];
    }

    /// <summary>Takes effect in the next update.</summary>
    public void AddItem(CampViewFieldItem item)
    {
        if (_isFullyVisible)
            return;

        item.CurRadius = -1;
        item.CurX = 0;
        item.CurY = 0;
        item.AddToList(ref _items);
    }

    public void RemoveItem(CampViewFieldItem item)
    {
        if (_isFullyVisible)
            return;

        Unfill(item);
        item.RemoveFromList(ref _items);
    }

    public void Update()
    {
        foreach (var item in _items)
        {
            if (item.Trans != null && !TryMoveTo(item, item.Trans.Grid))
                continue;

            if (item.Radius == item.CurRadius && item.X == item.CurX && item.Y == item.CurY)
                continue;

            Unfill(item);
            item.CurRadius = item.Radius;
            item.CurX = item.X;
            item.CurY = item.Y;
            Fill(item);
        }
    }

    /// <summary>Positions outside the map are clamped to the nearest cell.</summary>
    public bool Check(int x, int y) => _isFullyVisible || _viewerCounts[ClampedIndex(x, y)] > 0;

    /// <summary>The frame in which the cell was last visible. <c>int.MaxValue</c> if it is visible now.</summary>
    public int GetInvisibleFrame(int x, int y) => Check(x, y) ? int.MaxValue : _invisibleFrames[ClampedIndex(x, y)];

    private bool TryMoveTo(CampViewFieldItem item, MapGrid? grid)
    {
        if (grid == null || grid == _map.ErrorGrid)
            return false;

        item.X = grid.X;
        item.Y = grid.Y;
        return true;
    }

    private int ClampedIndex(int x, int y) =>
        Math.Clamp(x, 0, _map.Width - 1) + Math.Clamp(y, 0, _map.Height - 1) * _map.Width;

    private void Fill(CampViewFieldItem item)
    {
        for (var y = FirstRow(item); y <= LastRow(item); y++)
        {
            var (start, end) = GetSpan(item, y);
            for (var i = start; i < end; i++)
                _viewerCounts[i]++;
        }
    }

    private void Unfill(CampViewFieldItem item)
    {
        var frame = _map.Context.FrameSynchr.CurrentFrame;
        for (var y = FirstRow(item); y <= LastRow(item); y++)
        {
            var (start, end) = GetSpan(item, y);
            for (var i = start; i < end; i++)
            {
                if (--_viewerCounts[i] == 0)
                    _invisibleFrames[i] = frame;
            }
        }
    }

    private static int FirstRow(CampViewFieldItem item) => Math.Max(0, item.CurY - item.CurRadius);
    private int LastRow(CampViewFieldItem item) => item.CurRadius < 0 ? -1 : Math.Min(_map.Height - 1, item.CurY + item.CurRadius);

    /// <summary>The range of cell indices in a row that are within the radius.</summary>
    private (int Start, int End) GetSpan(CampViewFieldItem item, int y)
    {
        var dy = y - item.CurY;
        var half = (int)FixedMath.IntegerSqrt(item.CurRadius * item.CurRadius - dy * dy);
        var row = y * _map.Width;
        return (row + Math.Max(0, item.CurX - half), row + Math.Min(_map.Width, item.CurX + half + 1));
    }
}

using System.Collections;

namespace Skirmish.Screens;

/// <summary>A row of a <see cref="ScrollViewFiller"/>.</summary>
public interface IScrollViewFillItem
{
    /// <summary>
    /// Sets the entry to show. Null and -1 if the row is no longer used. May be called again with the same entry.
    /// </summary>
    void SetFillParam(object? p, int idx);
}

/// <summary>
/// A scrolling list with rows of equal size. Only visible rows exist, and they are reused. Call <see cref="RefreshItems"/> after
/// the list, the template or an entry has changed.
/// </summary>
public sealed class ScrollViewFiller : Component
{
    private readonly List<IScrollViewFillItem> _freeItems = [];
    private int _startIdx;

    /// <summary>Must scroll in one direction only, and its content must be empty in the template.</summary>
    public ScrollView ScrollView;

    // All sizes are in the scroll direction.
    public float CellSize = 100;
    public float CellSpace;
    public float BorderSpace;

    public IList? ItemsParams { get; set; }

    /// <summary>The template for rows. Before changing it, show an empty list and call <see cref="ClearFreeItem"/>.</summary>
    [Optional] public SceneNode? Template { get; set; }

    /// <summary>The visible rows in order.</summary>
    public List<IScrollViewFillItem> ActiveItems { get; } = [];

    /// <summary>Index after the last visible entry.</summary>
    public int EndIdx => Math.Clamp((int)MathF.Ceiling((Offset - BorderSpace + ViewLength) / Cell), 0, Count);

    private int StartIdx => Math.Clamp((int)MathF.Floor((Offset - BorderSpace) / Cell), 0, Math.Max(Count - 1, 0));

    private int Count => ItemsParams?.Count ?? 0;

    private float Cell => CellSize + CellSpace;

    private float Offset => ScrollView.Horizontal ? ScrollView.Offset.X : ScrollView.Offset.Y;

    private float ViewLength => ScrollView.SceneNode.Rectangle!.Size is var size && ScrollView.Horizontal ? size.X : size.Y;

    /// <summary>Replaces the entries.</summary>
    public void Fill(IEnumerable<object> entries)
    {
        ItemsParams = entries as IList ?? entries.ToList();
        RefreshItems();
    }

    public void RefreshItems()
    {
        if (!ScrollView || Count == 0 || !Template)
        {
            Free(0, ActiveItems.Count);
            if (ScrollView && ItemsParams != null)
                Resize(0);
            return;
        }

        Resize(2 * BorderSpace + Count * Cell - CellSpace);
        var (start, end) = (StartIdx, EndIdx);
        FreeOutside(start, end);
        for (var i = 0; i < ActiveItems.Count; i++)
            ActiveItems[i].SetFillParam(ItemsParams![_startIdx + i], _startIdx + i);

        for (var i = start; i < _startIdx; i++)
            ActiveItems.Insert(i - start, AllocItem(i));
        _startIdx = start;
        while (_startIdx + ActiveItems.Count < end)
            ActiveItems.Add(AllocItem(_startIdx + ActiveItems.Count));
    }

    public void ClearFreeItem()
    {
        foreach (var item in _freeItems)
        {
            if (item is Component row)
                DestroyNow(row.SceneNode);
        }
        _freeItems.Clear();
    }

    /// <summary>Scrolls to an entry, so that it is in the middle of the view.</summary>
    public void SkipTo(int idx)
    {
        if (idx < 0 || idx >= Count)
            return;

        var half = (int)(ViewLength / Cell) / 2;
        ScrollView.Velocity = default;
        var offset = idx + 1 <= half ? 0
            : idx + 1 > Count - half ? BorderSpace + Count * Cell - ViewLength
            : BorderSpace + (idx - half - 1) * Cell;
        ScrollView.Offset = ScrollView.Horizontal ? new(offset, 0) : new(0, offset);
        RefreshItems();
    }

    protected override void OnStart()
    {
        if (ScrollView)
            ScrollView.Change.Add(RefreshItems);
        RefreshItems();
    }

    protected override void OnResize() => RefreshItems();

    private void FreeOutside(int start, int end)
    {
        if (_startIdx < start)
        {
            Free(0, Math.Min(start - _startIdx, ActiveItems.Count));
            _startIdx = start;
        }
        var excess = Math.Min(_startIdx + ActiveItems.Count - end, ActiveItems.Count);
        if (excess > 0)
            Free(ActiveItems.Count - excess, excess);
        if (ActiveItems.Count == 0)
            _startIdx = start;
    }

    private void Resize(float length) =>
        ScrollView.Content!.SizeDelta = ScrollView.Horizontal ? new(length, 0) : new(0, length);

    private IScrollViewFillItem AllocItem(int idx)
    {
        var item = _freeItems.Count > 0 ? _freeItems[^1] : MakeItem();
        if (_freeItems.Count > 0)
            _freeItems.RemoveAt(_freeItems.Count - 1);

        if (item is Component row)
        {
            row.SceneNode.SetActive(true);
            row.SceneNode.ObjectName = $"item_{idx}";
            var offset = BorderSpace + idx * Cell;
            row.SceneNode.Rectangle!.AnchoredPosition = ScrollView.Horizontal ? new(offset, 0) : new(0, -offset);
        }
        item.SetFillParam(ItemsParams![idx], idx);
        return item;
    }

    /// <summary>The row fills the list's width, or its height if it scrolls horizontally.</summary>
    private IScrollViewFillItem MakeItem()
    {
        var row = Template!.Copy();
        row.SetParent(ScrollView.Content!.SceneNode);
        row.LocalScale = Vector3.One;
        var box = row.GetOrAdd<Rectangle>();
        if (ScrollView.Horizontal)
        {
            box.AnchorMin = new(0, 0);
            box.AnchorMax = new(0, 1);
            box.Pivot = new(0, 0);
            box.SizeDelta = new(CellSize, 0);
        }
        else
        {
            box.AnchorMin = new(0, 1);
            box.AnchorMax = new(1, 1);
            box.Pivot = new(0, 1);
            box.SizeDelta = new(0, CellSize);
        }
        return row.Get<IScrollViewFillItem>()
            ?? throw new InvalidOperationException($"{Template.ObjectName} has no {nameof(IScrollViewFillItem)}");
    }

    private void Free(int start, int count)
    {
        for (var i = start; i < start + count; i++)
        {
            var item = ActiveItems[i];
            item.SetFillParam(null, -1);
            if (item is Component row)
                row.SceneNode.SetActive(false);
            _freeItems.Add(item);
        }
        ActiveItems.RemoveRange(start, count);
    }
}

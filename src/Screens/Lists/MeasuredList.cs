namespace Skirmish.Screens;

/// <summary>
/// Rows that are as high as what is in them, such as messages and posts, in a scroll view that goes up and down. Only those in view
/// exist. A row gives itself its height: a <c>Column</c> with <c>Fit="Height"</c>.
/// </summary>
public sealed class MeasuredList : Component
{
    private readonly SortedDictionary<int, SceneNode> _rows = [];
    private readonly Stack<SceneNode> _free = new();
    private readonly Dictionary<object, float> _heights = [];

    private object[] _entries = [];
    private float[] _tops = [0];
    private Action<SceneNode, object> _show = static (_, _) => { };

    // How wide the rows are, and how high the view is.
    private Vector2 _room;
    private bool _atEnd = true;

    // Nothing can be measured before. Until then it is only noted where to begin.
    private bool _started;
    private int? _first;

    /// <summary>What it scrolls is empty.</summary>
    public ScrollView ScrollView;

    /// <summary>What rows are copied from. It is never shown itself.</summary>
    public SceneNode Row;

    /// <summary>Between the rows.</summary>
    public float Gap = 8;

    /// <summary>Whoever has read to the end sees what is new, too.</summary>
    public bool StickToEnd;

    // The rows in view.
    public int StartIdx => IndexAt(ScrollView.Offset.Y);
    public int EndIdx => Math.Min(IndexAt(ScrollView.Offset.Y + ViewHeight) + 1, _entries.Length);

    private Vector2 Room => new(ScrollView.Content!.Size.X, ViewHeight);

    private float ViewHeight => ScrollView.SceneNode.Rectangle!.Size.Y;

    /// <summary>Where its end is reached.</summary>
    public float MostOffset => Math.Max(0, _tops[^1] - Gap - ViewHeight);

    /// <summary>Rows are used again, so each call tells a row everything. An entry that changed is shown anew by filling again.</summary>
    public void Fill<TRow, T>(IEnumerable<T> entries, Action<TRow, T> show) where TRow : Component where T : notnull
    {
        _show = (row, entry) => show(row.Get<TRow>()!, (T)entry);
        _entries = [.. entries.Cast<object>()];
        foreach (var gone in _heights.Keys.Except(_entries).ToArray())
            _heights.Remove(gone);
        if (_started)
            Arrange();
    }

    /// <summary>Brings an entry to the upper edge, or as near to it as the end allows.</summary>
    public void JumpTo(int index)
    {
        if (!_started)
        {
            _first = index;
            return;
        }
        ScrollView.Velocity = default;
        ScrollView.Offset = new(0, Math.Min(_tops[Math.Clamp(index, 0, _entries.Length)], MostOffset));
        Refresh();
    }

    protected override void OnStart()
    {
        _started = true;
        Arrange();
        if (_first is { } first)
            JumpTo(first);
        ScrollView.Change.Add(() =>
        {
            _atEnd = ScrollView.Offset.Y >= MostOffset - 1;
            Refresh();
        });
    }

    // In other windows texts are broken in other places.
    protected override void OnLateUpdate()
    {
        if (_room == Room)
            return;
        _heights.Clear();
        Arrange();
    }

    private void Arrange()
    {
        FreeOutside(0, 0);
        Measure();
        if (StickToEnd && _atEnd)
            JumpTo(_entries.Length);
        else
            Refresh();
    }

    private void Measure()
    {
        _room = Room;
        _tops = new float[_entries.Length + 1];
        for (var i = 0; i < _entries.Length; i++)
        {
            if (!_heights.ContainsKey(_entries[i]))
            {
                Put(i);
                Free(i);
            }
            _tops[i + 1] = _tops[i] + _heights[_entries[i]] + Gap;
        }
        ScrollView.Content!.SizeDelta = new(ScrollView.Content.SizeDelta.X, Math.Max(0, _tops[^1] - Gap));
    }

    private void Refresh()
    {
        var (start, end) = (StartIdx, EndIdx);
        FreeOutside(start, end);
        var changed = false;
        for (var i = start; i < end; i++)
        {
            if (_rows.ContainsKey(i))
                continue;
            var known = _heights[_entries[i]];
            Put(i);
            changed |= Math.Abs(known - _heights[_entries[i]]) > 0.5f;
        }
        if (changed)
            Measure();
        foreach (var (i, row) in _rows)
            row.Rectangle!.AnchoredPosition = new(0, -_tops[i]);
    }

    /// <summary>Shows an entry, and finds out how high it is.</summary>
    private void Put(int index)
    {
        if (!_rows.TryGetValue(index, out var row))
            _rows[index] = row = _free.TryPop(out var free) ? free : MakeRow();
        row.SetActive(true);
        _show(row, _entries[index]);
        Arrangement.Run(row);
        _heights[_entries[index]] = row.Rectangle!.Size.Y;
    }

    private SceneNode MakeRow()
    {
        var row = Row.Copy();
        row.SetParent(ScrollView.Content!.SceneNode);
        var (box, height) = (row.Rectangle!, row.Rectangle!.Size.Y);
        (box.AnchorMin, box.AnchorMax, box.Pivot, box.SizeDelta) = (new(0, 1), new(1, 1), new(0, 1), new(0, height));
        return row;
    }

    private void FreeOutside(int start, int end)
    {
        foreach (var i in _rows.Keys.Where(i => i < start || i >= end).ToArray())
            Free(i);
    }

    private void Free(int index)
    {
        _free.Push(_rows[index]);
        _rows[index].SetActive(false);
        _rows.Remove(index);
    }

    /// <summary>The entry at this distance from the beginning.</summary>
    private int IndexAt(float offset)
    {
        var at = Array.BinarySearch(_tops, offset);
        return Math.Clamp(at >= 0 ? at : ~at - 1, 0, Math.Max(0, _entries.Length - 1));
    }
}

namespace Skirmish.Screens;

/// <summary>
/// A vertical list with rows of different heights, such as messages. Rows only exist while they are visible. A row must set its own
/// height, for example with a <c>Column</c> with <c>Fit="Height"</c>. The visible rows keep their position when other rows are
/// added or change their height.
/// </summary>
public sealed class MeasuredList : Component
{
    // If there are at most this many rows of unknown height, all are measured in advance, so that short lists have their exact
    // length from the start.
    private const int MaxPremeasured = 60;

    private readonly SortedDictionary<int, SceneNode> _rows = [];
    private readonly Stack<SceneNode> _freeRows = new();

    private Action<SceneNode, object> _show = static (_, _) => { };

    // Width of the rows and height of the view, when the rows were last measured.
    private Vector2 _measuredSize;
    private bool _isAtEnd = true;

    // Rows cannot be measured before the first frame. Until then, only the index to scroll to is stored.
    private bool _started;
    private int? _initialIndex;

    /// <summary>Its content must be empty in the template.</summary>
    public ScrollView ScrollView;

    /// <summary>The template for rows. Never shown itself.</summary>
    public SceneNode Row;

    /// <summary>Space between two rows.</summary>
    public float Gap = 8;

    /// <summary>If true, a list that is scrolled to its end stays there when rows are added.</summary>
    public bool StickToEnd;

    // The range of visible rows. The end index is exclusive.
    public int StartIdx => Heights.IndexAt(ScrollView.Offset.Y);
    public int EndIdx => Math.Min(Heights.IndexAt(ScrollView.Offset.Y + ViewHeight) + 1, Heights.Count);

    // Created on first use, because the gap is set after construction.
    private RowHeights Heights => field ??= new(Gap);

    /// <summary>The first visible row, and the length of its hidden part.</summary>
    private (int Row, float HiddenLength) ScrollPosition => (StartIdx, ScrollView.Offset.Y - Heights.TopOf(StartIdx));

    private Vector2 ViewSize => new(ScrollView.Content!.Size.X, ViewHeight);

    private float ViewHeight => ScrollView.SceneNode.Rectangle!.Size.Y;

    /// <summary>Maximum scroll offset.</summary>
    public float MaxOffset => Math.Max(0, Heights.Length - ViewHeight);

    /// <summary>
    /// Replaces the entries. Rows are reused, so <paramref name="show"/> must set everything. Entries that are still visible keep
    /// their row, so that a player does not click on a different entry by accident.
    /// </summary>
    public void Fill<TRow, T>(IEnumerable<T> entries, Action<TRow, T> show) where TRow : Component where T : notnull
    {
        _show = (row, entry) => show(row.Get<TRow>()!, (T)entry);
        var (first, hiddenLength) = ScrollPosition;
        var newIndexOf = Heights.Replace(entries as IReadOnlyList<object> ?? [.. entries.Cast<object>()]);
        MoveRows(newIndexOf);
        if (_started)
            Arrange(ScrollView.Offset.Y > 0 ? newIndexOf(first) ?? StartIdx : 0, hiddenLength);
    }

    /// <summary>Updates all rows after the content of entries has changed.</summary>
    public void RefreshRows()
    {
        if (_started)
            Arrange(ScrollPosition.Row, ScrollPosition.HiddenLength);
    }

    /// <summary>Scrolls to an entry, so that it is at the top of the view if possible.</summary>
    public void JumpTo(int index)
    {
        if (!_started)
        {
            _initialIndex = index;
            return;
        }
        ScrollView.Velocity = default;
        index = Math.Clamp(index, 0, Heights.Count);

        // Repeated, because rows get their real height only when they become visible.
        for (var hasArrived = false; !hasArrived;)
        {
            ScrollView.Offset = new(0, Math.Min(Heights.TopOf(index), MaxOffset));
            Refresh();
            hasArrived = Math.Abs(ScrollView.Offset.Y - Math.Min(Heights.TopOf(index), MaxOffset)) < 1;
        }
    }

    protected override void OnStart()
    {
        _started = true;
        Arrange(0, 0);
        if (_initialIndex is { } first)
            JumpTo(first);
        ScrollView.Change.Add(() =>
        {
            _isAtEnd = ScrollView.Offset.Y >= MaxOffset - 1;
            Refresh();
        });
    }

    // Line breaks depend on the width, so all rows must be measured again.
    protected override void OnLateUpdate()
    {
        if (_measuredSize == ViewSize)
            return;
        var (first, hiddenLength) = ScrollPosition;
        Heights.Clear();
        Arrange(first, hiddenLength);
    }

    private void Arrange(int first, float hiddenLength)
    {
        _measuredSize = ViewSize;
        foreach (var i in _rows.Keys)
            Show(i);
        if (Heights.UnknownCount <= MaxPremeasured)
        {
            foreach (var i in Heights.Unknown)
            {
                AddRow(i);
                RemoveRow(i);
            }
        }
        UpdatePositions(first, hiddenLength);
        if (StickToEnd && _isAtEnd)
            JumpTo(Heights.Count);
        else
            Refresh();
    }

    private void MoveRows(Func<int, int?> newIndexOf)
    {
        var rows = _rows.ToArray();
        _rows.Clear();
        foreach (var (i, row) in rows)
        {
            if (newIndexOf(i) is { } newIndex)
                _rows[newIndex] = row;
            else
                RecycleRow(row);
        }
    }

    /// <summary>Updates the positions of all rows, and scrolls so that the given one does not move on the screen.</summary>
    private void UpdatePositions(int fixedRow, float hiddenLength)
    {
        Heights.UpdatePositions();
        ScrollView.Content!.SizeDelta = new(ScrollView.Content.SizeDelta.X, Heights.Length);
        ScrollView.Shift(new(0, Heights.TopOf(fixedRow) + hiddenLength - ScrollView.Offset.Y));
    }

    private void Refresh()
    {
        while (ShowView())
        {
            // Rows can change their height when they are shown, so that more become visible.
        }
        foreach (var (i, row) in _rows)
            row.Rectangle!.AnchoredPosition = new(0, -Heights.TopOf(i));
    }

    /// <returns>Returns true if a row does not have its estimated height.</returns>
    private bool ShowView()
    {
        var (start, end) = (StartIdx, EndIdx);
        RemoveOutside(start, end);
        var fixedRow = _rows.Count > 0 ? _rows.First().Key : start;
        var hiddenLength = ScrollView.Offset.Y - Heights.TopOf(fixedRow);
        var hasChanged = false;
        for (var i = start; i < end; i++)
        {
            if (!_rows.ContainsKey(i))
                hasChanged |= AddRow(i);
        }
        if (hasChanged)
            UpdatePositions(fixedRow, hiddenLength);
        return hasChanged;
    }

    private bool AddRow(int index)
    {
        _rows[index] = _freeRows.TryPop(out var free) ? free : MakeRow();
        _rows[index].SetActive(true);
        return Show(index);
    }

    /// <summary>Shows an entry in its row, and measures the row.</summary>
    /// <returns>Returns true if the height has changed.</returns>
    private bool Show(int index)
    {
        var row = _rows[index];
        _show(row, Heights[index]);
        Arrangement.Run(row);
        return Heights.Set(index, row.Rectangle!.Size.Y);
    }

    private SceneNode MakeRow()
    {
        var row = Row.Copy();
        row.SetParent(ScrollView.Content!.SceneNode);
        var (box, height) = (row.Rectangle!, row.Rectangle!.Size.Y);
        box.AnchorMin = new(0, 1);
        box.AnchorMax = new(1, 1);
        box.Pivot = new(0, 1);
        box.SizeDelta = new(0, height);
        return row;
    }

    private void RemoveOutside(int start, int end)
    {
        foreach (var i in _rows.Keys.Where(i => i < start || i >= end).ToArray())
            RemoveRow(i);
    }

    private void RemoveRow(int index)
    {
        RecycleRow(_rows[index]);
        _rows.Remove(index);
    }

    private void RecycleRow(SceneNode row)
    {
        row.SetActive(false);
        _freeRows.Push(row);
    }
}

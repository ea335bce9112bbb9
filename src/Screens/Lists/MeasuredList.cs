namespace Skirmish.Screens;

/// <summary>
/// Rows that are as high as what is in them, such as messages and posts, in a scroll view that goes up and down. Only those in view
/// exist. A row gives itself its height: a <c>Column</c> with <c>Fit="Height"</c>. What the player is reading stays where it is,
/// whatever comes or grows above it.
/// </summary>
public sealed class MeasuredList : Component
{
    // Up to this many rows are measured in advance, so that short lists have their exact length from the start.
    private const int MostUnseen = 60;

    private readonly SortedDictionary<int, SceneNode> _rows = [];
    private readonly Stack<SceneNode> _free = new();

    private Action<SceneNode, object> _show = static (_, _) => { };

    // How wide the rows are, and how high the view is.
    private Vector2 _room;
    private bool _atEnd = true;

    // Nothing can be measured before the first frame. Until then only the entry to begin with is noted.
    private bool _started;
    private int? _first;

    /// <summary>Its content is empty in the template.</summary>
    public ScrollView ScrollView;

    /// <summary>What rows are copied from. It is never shown itself.</summary>
    public SceneNode Row;

    /// <summary>Between the rows.</summary>
    public float Gap = 8;

    /// <summary>Who has scrolled to the end stays at the end when rows are added.</summary>
    public bool StickToEnd;

    // The rows in view.
    public int StartIdx => Heights.IndexAt(ScrollView.Offset.Y);
    public int EndIdx => Math.Min(Heights.IndexAt(ScrollView.Offset.Y + ViewHeight) + 1, Heights.Count);

    // From the first use on: by then it is known how far the rows are apart.
    private RowHeights Heights => field ??= new(Gap);

    /// <summary>The first row in view, and how much of it has left the view.</summary>
    private (int Row, float Gone) Place => (StartIdx, ScrollView.Offset.Y - Heights.TopOf(StartIdx));

    private Vector2 Room => new(ScrollView.Content!.Size.X, ViewHeight);

    private float ViewHeight => ScrollView.SceneNode.Rectangle!.Size.Y;

    /// <summary>Where its end is reached.</summary>
    public float MostOffset => Math.Max(0, Heights.Length - ViewHeight);

    /// <summary>
    /// Rows are used again, so each call tells a row everything. An entry that is in view and remains stays in its row: nobody
    /// presses something else than he saw.
    /// </summary>
    public void Fill<TRow, T>(IEnumerable<T> entries, Action<TRow, T> show) where TRow : Component where T : notnull
    {
        _show = (row, entry) => show(row.Get<TRow>()!, (T)entry);
        var (first, gone) = Place;
        var find = Heights.Replace(entries as IReadOnlyList<object> ?? [.. entries.Cast<object>()]);
        MoveRows(find);
        if (_started)
            Arrange(ScrollView.Offset.Y > 0 ? find(first) ?? StartIdx : 0, gone);
    }

    /// <summary>The entries are the same, but something about them is new.</summary>
    public void ShowAgain()
    {
        if (_started)
            Arrange(Place.Row, Place.Gone);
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
        index = Math.Clamp(index, 0, Heights.Count);

        // What comes into view may turn out higher or lower than it seemed.
        for (var isThere = false; !isThere;)
        {
            ScrollView.Offset = new(0, Math.Min(Heights.TopOf(index), MostOffset));
            Refresh();
            isThere = Math.Abs(ScrollView.Offset.Y - Math.Min(Heights.TopOf(index), MostOffset)) < 1;
        }
    }

    protected override void OnStart()
    {
        _started = true;
        Arrange(0, 0);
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
        var (first, gone) = Place;
        Heights.Forget();
        Arrange(first, gone);
    }

    private void Arrange(int first, float gone)
    {
        _room = Room;
        foreach (var i in _rows.Keys)
            Show(i);
        if (Heights.UnknownCount <= MostUnseen)
        {
            foreach (var i in Heights.Unknown)
            {
                Put(i);
                Free(i);
            }
        }
        Stack(first, gone);
        if (StickToEnd && _atEnd)
            JumpTo(Heights.Count);
        else
            Refresh();
    }

    private void MoveRows(Func<int, int?> find)
    {
        var rows = _rows.ToArray();
        _rows.Clear();
        foreach (var (i, row) in rows)
        {
            if (find(i) is { } now)
                _rows[now] = row;
            else
                PutAside(row);
        }
    }

    /// <summary>Places all rows, and scrolls so that this one stays where it is on the screen.</summary>
    private void Stack(int fix, float gone)
    {
        Heights.Stack();
        ScrollView.Content!.SizeDelta = new(ScrollView.Content.SizeDelta.X, Heights.Length);
        ScrollView.Shift(new(0, Heights.TopOf(fix) + gone - ScrollView.Offset.Y));
    }

    private void Refresh()
    {
        while (ShowView())
        {
            // Others may have come into view.
        }
        foreach (var (i, row) in _rows)
            row.Rectangle!.AnchoredPosition = new(0, -Heights.TopOf(i));
    }

    /// <returns>Whether something in view is not as high as it seemed.</returns>
    private bool ShowView()
    {
        var (start, end) = (StartIdx, EndIdx);
        FreeOutside(start, end);
        var fix = _rows.Count > 0 ? _rows.First().Key : start;
        var gone = ScrollView.Offset.Y - Heights.TopOf(fix);
        var isOther = false;
        for (var i = start; i < end; i++)
        {
            if (!_rows.ContainsKey(i))
                isOther |= Put(i);
        }
        if (isOther)
            Stack(fix, gone);
        return isOther;
    }

    private bool Put(int index)
    {
        _rows[index] = _free.TryPop(out var free) ? free : MakeRow();
        _rows[index].SetActive(true);
        return Show(index);
    }

    /// <summary>Shows an entry in its row, and finds out how high it is.</summary>
    /// <returns>Whether that height is new.</returns>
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

    private void FreeOutside(int start, int end)
    {
        foreach (var i in _rows.Keys.Where(i => i < start || i >= end).ToArray())
            Free(i);
    }

    private void Free(int index)
    {
        PutAside(_rows[index]);
        _rows.Remove(index);
    }

    private void PutAside(SceneNode row)
    {
        row.SetActive(false);
        _free.Push(row);
    }
}

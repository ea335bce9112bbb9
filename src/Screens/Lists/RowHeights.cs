using System.Runtime.InteropServices;

namespace Skirmish.Screens;

/// <summary>
/// Heights and positions of the rows in a long list. Rows that were never shown are estimated with the average of the others.
/// </summary>
/// <param name="gap">Space between two rows.</param>
internal sealed class RowHeights(float gap)
{
    private const float UnknownHeight = float.NaN;
    private const float DefaultHeight = 100;

    private readonly List<object> _entries = [];
    private readonly List<float> _heights = [];

    // Has one more element than there are entries: the end of the list.
    private readonly List<float> _tops = [0];

    public int Count => _entries.Count;

    /// <summary>Total length of the list.</summary>
    public float Length => Math.Max(0, _tops[^1] - gap);

    /// <summary>Rows that were not measured yet.</summary>
    public IEnumerable<int> Unknown => Enumerable.Range(0, UnknownCount == 0 ? 0 : Count).Where(i => float.IsNaN(_heights[i]));

    public int UnknownCount { get; private set; }

    public object this[int index] => _entries[index];

    public float TopOf(int index) => _tops[index];

    /// <summary>Returns the index of the entry at a scroll offset.</summary>
    public int IndexAt(float offset)
    {
        var index = _tops.BinarySearch(offset);
        return Math.Clamp(index >= 0 ? index : ~index - 1, 0, Math.Max(0, Count - 1));
    }

    /// <summary>Replaces the entries. Entries that existed before keep their heights.</summary>
    /// <returns>A function that maps old indexes to new ones. Null if the entry was removed.</returns>
    public Func<int, int?> Replace(IReadOnlyList<object> entries)
    {
        // Optimization: the lists often have the same start or end, so only the part between them is compared.
        var (count, common) = (Count, Math.Min(Count, entries.Count));
        var (head, tail) = (0, 0);
        while (head < common && _entries[head].Equals(entries[head]))
            head++;
        while (tail < common - head && _entries[^(tail + 1)].Equals(entries[^(tail + 1)]))
            tail++;

        var oldIndexes = new Dictionary<object, int>();
        for (var i = head; i < count - tail; i++)
            oldIndexes[_entries[i]] = i;
        var moved = new Dictionary<int, int>();
        var items = new List<object>();
        var heights = new List<float>();
        for (var i = head; i < entries.Count - tail; i++)
        {
            items.Add(entries[i]);
            heights.Add(oldIndexes.TryGetValue(entries[i], out var oldIndex) ? _heights[oldIndex] : UnknownHeight);
            if (oldIndexes.Remove(entries[i]))
                moved[oldIndex] = i;
        }
        ReplaceRange(_entries, head, count - head - tail, items);
        ReplaceRange(_heights, head, count - head - tail, heights);
        UpdatePositions();
        return i => i < head ? i : i >= count - tail ? i + Count - count : moved.TryGetValue(i, out var newIndex) ? newIndex : null;
    }

    /// <returns>Returns true if the height differs from the previous one or its estimate.</returns>
    public bool Set(int index, float height)
    {
        _heights[index] = height;
        return Math.Abs(_tops[index + 1] - _tops[index] - gap - height) > 0.5f;
    }

    /// <summary>Marks all heights as unknown.</summary>
    public void Clear()
    {
        CollectionsMarshal.AsSpan(_heights).Fill(UnknownHeight);
        UpdatePositions();
    }

    /// <summary>Computes the positions of all rows.</summary>
    public void UpdatePositions()
    {
        var (sum, measuredCount) = (0f, 0);
        foreach (var height in _heights)
        {
            if (!float.IsNaN(height))
                (sum, measuredCount) = (sum + height, measuredCount + 1);
        }
        UnknownCount = Count - measuredCount;

        var estimated = measuredCount == 0 ? DefaultHeight : sum / measuredCount;
        CollectionsMarshal.SetCount(_tops, Count + 1);
        for (var i = 0; i < Count; i++)
            _tops[i + 1] = _tops[i] + gap + (float.IsNaN(_heights[i]) ? estimated : _heights[i]);
    }

    private static void ReplaceRange<T>(List<T> list, int index, int count, List<T> items)
    {
        list.RemoveRange(index, count);
        list.InsertRange(index, items);
    }
}

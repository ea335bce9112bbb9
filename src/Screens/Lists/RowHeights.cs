using System.Runtime.InteropServices;

namespace Skirmish.Screens;

/// <summary>
/// How high the rows of a long list are, and where each begins. One that nobody has seen yet is taken to be as high as the others
/// are on average.
/// </summary>
/// <param name="gap">Between the rows.</param>
internal sealed class RowHeights(float gap)
{
    private const float Unseen = float.NaN;
    private const float Usual = 100;

    private readonly List<object> _entries = [];
    private readonly List<float> _heights = [];

    // One more than there are entries: the last one is the end of the list.
    private readonly List<float> _tops = [0];

    public int Count => _entries.Count;

    /// <summary>Of all of them.</summary>
    public float Length => Math.Max(0, _tops[^1] - gap);

    /// <summary>Those that nobody has seen yet.</summary>
    public IEnumerable<int> Unknown => Enumerable.Range(0, UnknownCount == 0 ? 0 : Count).Where(i => float.IsNaN(_heights[i]));

    public int UnknownCount { get; private set; }

    public object this[int index] => _entries[index];

    public float TopOf(int index) => _tops[index];

    /// <summary>The entry at this distance from the beginning.</summary>
    public int IndexAt(float offset)
    {
        var at = _tops.BinarySearch(offset);
        return Math.Clamp(at >= 0 ? at : ~at - 1, 0, Math.Max(0, Count - 1));
    }

    /// <summary>Takes another list of entries. Those that were there before keep their heights.</summary>
    /// <returns>Tells where an entry of the old list is now: nowhere if it is gone.</returns>
    public Func<int, int?> Replace(IReadOnlyList<object> entries)
    {
        // Mostly the two lists begin or end alike, and only what is between has to be looked at.
        var (count, common) = (Count, Math.Min(Count, entries.Count));
        var (head, tail) = (0, 0);
        while (head < common && _entries[head].Equals(entries[head]))
            head++;
        while (tail < common - head && _entries[^(tail + 1)].Equals(entries[^(tail + 1)]))
            tail++;

        var known = new Dictionary<object, int>();
        for (var i = head; i < count - tail; i++)
            known[_entries[i]] = i;
        var moved = new Dictionary<int, int>();
        var others = new List<object>();
        var heights = new List<float>();
        for (var i = head; i < entries.Count - tail; i++)
        {
            others.Add(entries[i]);
            heights.Add(known.TryGetValue(entries[i], out var before) ? _heights[before] : Unseen);
            if (known.Remove(entries[i]))
                moved[before] = i;
        }
        Exchange(_entries, head, count - head - tail, others);
        Exchange(_heights, head, count - head - tail, heights);
        Stack();
        return i => i < head ? i : i >= count - tail ? i + Count - count : moved.TryGetValue(i, out var now) ? now : null;
    }

    /// <returns>Whether something else was taken for its height.</returns>
    public bool Set(int index, float height)
    {
        _heights[index] = height;
        return Math.Abs(_tops[index + 1] - _tops[index] - gap - height) > 0.5f;
    }

    public void Forget()
    {
        CollectionsMarshal.AsSpan(_heights).Fill(Unseen);
        Stack();
    }

    /// <summary>Finds out where each begins.</summary>
    public void Stack()
    {
        var (sum, seen) = (0f, 0);
        foreach (var height in _heights)
        {
            if (!float.IsNaN(height))
                (sum, seen) = (sum + height, seen + 1);
        }
        UnknownCount = Count - seen;

        var usual = seen == 0 ? Usual : sum / seen;
        CollectionsMarshal.SetCount(_tops, Count + 1);
        for (var i = 0; i < Count; i++)
            _tops[i + 1] = _tops[i] + gap + (float.IsNaN(_heights[i]) ? usual : _heights[i]);
    }

    private static void Exchange<T>(List<T> list, int at, int count, List<T> others)
    {
        list.RemoveRange(at, count);
        list.InsertRange(at, others);
    }
}

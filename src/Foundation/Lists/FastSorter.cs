namespace Skirmish.Foundation;

/// <summary>
/// A sorted list with access to the smallest and the largest item in constant time. The caller must check Count first.
/// </summary>
public sealed class FastSorter<T>
{
    /// <summary>Negative if the first item comes before the second.</summary>
    public delegate int SortCompare(T source, T other);

    public static readonly SortCompare CompareWithIComparable = Comparer<T>.Default.Compare;

    private const int DefaultCapacity = 4;

    // The items are sorted and start at the offset, so that both ends can be removed cheaply.
    private T[] _items = new T[DefaultCapacity];
    private int _offset;

    public FastSorter() : this(CompareWithIComparable) { }
    public FastSorter(SortCompare comparer) => Comparer = comparer;

    public SortCompare Comparer { get; }
    public int Count { get; private set; }
    public int Capacity => _items.Length;

    /// <summary>Equal items have no defined order.</summary>
    public void Add(T item) => Insert(item, FindIndex(item));

    public T PeekMin() => _items[_offset];
    public T PeekMax() => _items[_offset + Count - 1];

    public T PopMin()
    {
        var item = Take(_offset);
        _offset = Count == 0 ? 0 : _offset + 1;
        return item;
    }

    public T PopMax()
    {
        var item = Take(_offset + Count - 1);
        if (Count == 0)
            _offset = 0;
        return item;
    }

    /// <summary>If <paramref name="fast"/> is true, the slots are not cleared, so references to removed items remain.</summary>
    public void Clear(bool fast)
    {
        if (!fast)
            Array.Clear(_items, _offset, Count);
        Count = 0;
        _offset = 0;
    }

    private int FindIndex(T item)
    {
        var (low, high) = (0, Count);
        while (low < high)
        {
            var middle = (low + high) / 2;
            var order = Comparer(item, _items[_offset + middle]);
            if (order == 0)
                return middle + 1;
            if (order < 0)
                high = middle;
            else
                low = middle + 1;
        }

        return low;
    }

    private void Insert(T item, int index)
    {
        if (Count == Capacity)
            Array.Resize(ref _items, 2 * Capacity);

        // Moves the shorter side, if there is free space on it.
        var endIsFull = _offset + Count == Capacity;
        if (endIsFull || _offset > 0 && index < Count - index)
        {
            Array.Copy(_items, _offset, _items, _offset - 1, index);
            _offset--;
        }
        else
        {
            Array.Copy(_items, _offset + index, _items, _offset + index + 1, Count - index);
        }

        _items[_offset + index] = item;
        Count++;
    }

    private T Take(int slot)
    {
        var item = _items[slot];
        _items[slot] = default!;
        Count--;
        return item;
    }
}

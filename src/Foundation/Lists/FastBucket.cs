using System.Collections;

namespace Skirmish.Foundation;

/// <summary>A list with stable indexes. The slot that was freed last is reused first.</summary>
public sealed class FastBucket<T> : FastEnumerable<T>
{
    private const int DefaultCapacity = 8;

    private readonly BitArray _used = new(DefaultCapacity);
    private readonly FastList<int> _openSlots = [];
    private T[] _items = new T[DefaultCapacity];

    public int Count { get; private set; }

    /// <summary>The number of slots used since the last clear, including free ones.</summary>
    public int PeakCount { get; private set; }

    public int Capacity => _items.Length;

    /// <summary>Throws for an empty slot.</summary>
    public T this[int index]
    {
        get => IsUsed(index) ? _items[index] : throw new IndexOutOfRangeException($"Slot {index} is empty.");
        set => _items[index] = value;
    }

    /// <summary>Returns the slot of the new item.</summary>
    public int Add(T item)
    {
        var index = _openSlots.Count > 0 ? _openSlots.PopLast() : PeakCount++;
        Store(item, index);
        Count++;
        return index;
    }

    /// <summary>Adds or replaces the item in this slot.</summary>
    public void InsertAt(T item, int index)
    {
        if (!IsUsed(index))
        {
            ReserveSlot(index);
            Count++;
        }

        Store(item, index);
    }

    /// <summary>Does not check whether the slot is in use, see <see cref="SafeRemoveAt"/>.</summary>
    public void RemoveAt(int index)
    {
        _openSlots.Add(index);
        _used[index] = false;
        _items[index] = default!;
        Count--;
    }

    public bool Remove(T item)
    {
        for (var i = 0; i < PeakCount; i++)
            if (SafeRemoveAt(i, item))
                return true;
        return false;
    }

    public bool ContainsAt(int index, T item) =>
        IsUsed(index) && EqualityComparer<T>.Default.Equals(_items[index], item);

    /// <summary>Removes the item if it is still in this slot.</summary>
    public bool SafeRemoveAt(int index, T item)
    {
        if (!ContainsAt(index, item))
            return false;

        RemoveAt(index);
        return true;
    }

    public void Clear()
    {
        Array.Clear(_items);
        FastClear();
    }

    /// <summary>Does not clear the slots, so references to removed items remain.</summary>
    public void FastClear()
    {
        _used.SetAll(false);
        _openSlots.Clear();
        PeakCount = 0;
        Count = 0;
    }

    /// <summary>Copies the items in the order of their slots.</summary>
    public void Enumerate(FastList<T> output)
    {
        output.Clear();
        for (var i = 0; i < PeakCount; i++)
            if (_used[i])
                output.Add(_items[i]);
    }

    private bool IsUsed(int index) => (uint)index < (uint)PeakCount && _used[index];

    private void ReserveSlot(int index)
    {
        if (index < PeakCount)
        {
            _openSlots.Remove(index);
            return;
        }

        while (PeakCount < index)
            _openSlots.Add(PeakCount++);
        PeakCount++;
    }

    private void Store(T item, int index)
    {
        if (index + 1 >= Capacity)
        {
            Array.Resize(ref _items, Math.Max(2 * Capacity, index + 1));
            _used.Length = Capacity;
        }

        _used[index] = true;
        _items[index] = item;
    }
}

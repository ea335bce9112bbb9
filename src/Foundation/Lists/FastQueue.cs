namespace Skirmish.Foundation;

/// <summary>A queue in a circular array. The caller must check Count before removing an item.</summary>
public sealed class FastQueue<T>(int capacity = 8)
{
    private T[] _items = new T[capacity];
    private int _head;

    public int Count { get; private set; }
    public int Capacity => _items.Length;

    public void Add(T item)
    {
        SetCapacity(Count + 1);
        _items[SlotOf(Count)] = item;
        Count++;
    }

    public T Pop()
    {
        var item = Peek();
        _head = SlotOf(1);
        Count--;
        return item;
    }

    /// <summary>The oldest item.</summary>
    public T Peek() => _items[_head];

    /// <summary>The newest item.</summary>
    public T PeekTail() => _items[SlotOf(Count - 1)];

    /// <summary>Increases the capacity if necessary. Never decreases it.</summary>
    public void SetCapacity(int min)
    {
        if (Capacity >= min)
            return;

        var items = new T[Math.Max(2 * Capacity, min)];
        CopyTo(items);
        _items = items;
        _head = 0;
    }

    /// <summary>Does not clear the slots, so references to removed items remain.</summary>
    public void FastClear()
    {
        _head = 0;
        Count = 0;
    }

    /// <summary>Returns the items from the oldest to the newest.</summary>
    public T[] ToArray()
    {
        var items = new T[Count];
        CopyTo(items);
        return items;
    }

    private int SlotOf(int position)
    {
        var slot = _head + position;
        return slot < Capacity ? slot : slot - Capacity;
    }

    private void CopyTo(T[] target)
    {
        var untilEnd = Math.Min(Count, Capacity - _head);
        Array.Copy(_items, _head, target, 0, untilEnd);
        Array.Copy(_items, 0, target, untilEnd, Count - untilEnd);
    }
}

namespace Skirmish.Foundation;

/// <summary>
/// A double-ended queue in a circular array. Adding and removing is cheap at both ends; in the middle, only the shorter side is
/// moved. The indexer does not check its bounds.
/// </summary>
public sealed class RingBuffer<T>
{
    // The length must be a power of two, see SlotOf.
    private T[] _buffer = new T[64];
    private int _startOffset;

    public int Count { get; private set; }

    public T this[int idx]
    {
        get => _buffer[SlotOf(idx)];
        set => _buffer[SlotOf(idx)] = value;
    }

    public void Push(T val) => Insert(Count, val);

    /// <summary>The first item, or the default value if the buffer is empty.</summary>
    public T? Peek() => Count == 0 ? default : this[0];

    /// <summary>Removes the first item. Returns false if the buffer is empty.</summary>
    public bool Pop()
    {
        if (Count == 0)
            return false;

        RemoveAt(0);
        return true;
    }

    /// <summary>Clamps the index to the valid range.</summary>
    public void Insert(int idx, T val)
    {
        if (Count == _buffer.Length)
            Grow();

        idx = Math.Clamp(idx, 0, Count);
        if (idx < Count - idx)
        {
            _startOffset = SlotOf(-1);
            for (var i = 0; i < idx; i++)
                this[i] = this[i + 1];
        }
        else
        {
            for (var i = Count; i > idx; i--)
                this[i] = this[i - 1];
        }

        this[idx] = val;
        Count++;
    }

    /// <summary>Ignores an invalid index.</summary>
    public void RemoveAt(int idx)
    {
        if (idx < 0 || idx >= Count)
            return;

        Count--;
        if (idx < Count - idx)
        {
            for (var i = idx; i > 0; i--)
                this[i] = this[i - 1];
            this[0] = default!;
            _startOffset = SlotOf(1);
        }
        else
        {
            for (var i = idx; i < Count; i++)
                this[i] = this[i + 1];
            this[Count] = default!;
        }
    }

    /// <summary>Does not clear the slots, so references to removed items remain.</summary>
    public void Clear()
    {
        _startOffset = 0;
        Count = 0;
    }

    private int SlotOf(int idx) => (idx + _startOffset) & (_buffer.Length - 1);

    private void Grow()
    {
        var buffer = new T[2 * _buffer.Length];
        for (var i = 0; i < Count; i++)
            buffer[i] = this[i];
        _buffer = buffer;
        _startOffset = 0;
    }
}

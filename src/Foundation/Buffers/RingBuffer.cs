namespace Skirmish.Foundation;

/// <summary>
/// A sequence that grows and shrinks cheaply at both ends, and in the middle moves only its shorter side. Positions are not
/// checked; keep them below <see cref="Count"/>.
/// </summary>
public sealed class RingBuffer<T>
{
    // The length stays a power of two.
    private T[] _buffer = new T[64];
    private int _startOffset;

    public int Count { get; private set; }

    public T this[int idx]
    {
        get => _buffer[SlotOf(idx)];
        set => _buffer[SlotOf(idx)] = value;
    }

    public void Push(T val) => Insert(Count, val);

    /// <summary>The first item, or the default value when there is none.</summary>
    public T? Peek() => Count == 0 ? default : this[0];

    /// <summary>Drops the first item; false when there is none.</summary>
    public bool Pop()
    {
        if (Count == 0)
            return false;

        RemoveAt(0);
        return true;
    }

    /// <summary>Positions beyond either end mean that end.</summary>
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

    /// <summary>Ignores positions where there is no item.</summary>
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

    /// <summary>Leaves the items in their slots.</summary>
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

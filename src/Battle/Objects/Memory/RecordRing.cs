namespace Skirmish.Battle;

/// <summary>The indices of a ring buffer. When it is full, a new record replaces the oldest.</summary>
internal struct RecordRing(int capacity)
{
    private int _start;

    public int Count { get; private set; }

    /// <summary>The index of a record, by age: 0 is the oldest.</summary>
    public readonly int this[int age] => (_start + age) % capacity;

    /// <summary>Returns the index for a new record.</summary>
    public int Add()
    {
        if (Count < capacity)
            Count++;
        else
            _start = this[1];

        return this[^1];
    }

    public void Clear() => _start = Count = 0;
}

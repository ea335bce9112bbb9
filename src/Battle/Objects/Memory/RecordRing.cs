namespace Skirmish.Battle;

/// <summary>The places of the newest records. Once all are taken, a new record takes the place of the oldest.</summary>
internal struct RecordRing(int capacity)
{
    private int _start;

    public int Count { get; private set; }

    /// <summary>The place of a record; 0 is the oldest.</summary>
    public readonly int this[int age] => (_start + age) % capacity;

    /// <summary>Answers the place for a new record.</summary>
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

namespace Skirmish.Battle;

/// <summary>What stands in for something else: the highest priority counts, the newest of equals.</summary>
public sealed class ReplaceStack<T>
    where T : class
{
    private readonly List<(T? Item, int Priority)> _entries = [];

    public int Count => _entries.Count;
    public bool IsEmpty => _entries.Count == 0;

    /// <summary>May be none also while the stack is not empty: then nothing at all is shown.</summary>
    public T? Top => IsEmpty ? null : _entries[0].Item;

    public (T? Item, int Priority) this[int index] => _entries[index];

    /// <summary>Answers whether the entry came to lie on top.</summary>
    public bool Push(T? item, int priority)
    {
        var place = 0;
        while (place < _entries.Count && _entries[place].Priority > priority)
            place++;

        _entries.Insert(place, (item, priority));
        return place == 0;
    }

    /// <summary>Takes the topmost entry of this item and priority away.</summary>
    public bool Remove(T? item, int priority) => _entries.Remove((item, priority));

    public void RemoveAll(T item)
    {
        for (var i = _entries.Count - 1; i >= 0; i--)
        {
            if (_entries[i].Item == item)
                _entries.RemoveAt(i);
        }
    }

    public void RemoveAt(int index) => _entries.RemoveAt(index);
    public void Clear() => _entries.Clear();

    public void Exchange(T? oldItem, T? newItem)
    {
        for (var i = 0; i < _entries.Count; i++)
        {
            if (_entries[i].Item == oldItem)
                _entries[i] = (newItem, _entries[i].Priority);
        }
    }
}

namespace Skirmish.Battle;

/// <summary>A list of replacements. The one with the highest priority is active, and the newest of those with equal priority.</summary>
public sealed class ReplaceStack<T>
    where T : class
{
    private readonly List<(T? Item, int Priority)> _entries = [];

    public int Count => _entries.Count;
    public bool IsEmpty => _entries.Count == 0;

    /// <summary>Can be null even if the stack is not empty. The active replacement is then empty.</summary>
    public T? Top => IsEmpty ? null : _entries[0].Item;

    public (T? Item, int Priority) this[int index] => _entries[index];

    /// <summary>Returns true if the new entry is on top.</summary>
    public bool Push(T? item, int priority)
    {
        var index = 0;
        while (index < _entries.Count && _entries[index].Priority > priority)
            index++;

        _entries.Insert(index, (item, priority));
        return index == 0;
    }

    /// <summary>Removes the topmost entry with this item and priority.</summary>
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

using System.Collections;

namespace Skirmish.Engine;

/// <summary>A list that can be changed during an enumeration.</summary>
public sealed class LiveList<T> : IReadOnlyList<T> where T : class
{
    private T[] _items = [];
    private int _version;

    public int Count { get; private set; }

    public T this[int index] => _items.AsSpan(0, Count)[index];

    internal int IndexOf(T item) => Array.IndexOf(_items, item, 0, Count);

    /// <summary>Clamps the index to the end of the list.</summary>
    internal void Insert(int index, T item)
    {
        if (Count == _items.Length)
            Array.Resize(ref _items, Math.Max(Count * 2, 2));
        index = Math.Clamp(index, 0, Count);
        Array.Copy(_items, index, _items, index + 1, Count - index);
        _items[index] = item;
        Count++;
        _version++;
    }

    internal void Add(T item) => Insert(Count, item);

    internal void Remove(T item)
    {
        var index = IndexOf(item);
        if (index < 0)
            return;
        Count--;
        Array.Copy(_items, index + 1, _items, index, Count - index);
        _items[Count] = null!;
        _version++;
    }

    internal void Clear()
    {
        (_items, Count) = ([], 0);
        _version++;
    }

    public Enumerator GetEnumerator() => new(this, false);

    /// <summary>
    /// Restarts the enumeration after each change, so that no item is missed. The caller must skip items that were already
    /// processed.
    /// </summary>
    internal Enumerator Restarting => new(this, true);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator : IEnumerator<T>
    {
        private readonly LiveList<T> _list;
        private readonly bool _restarts;
        private int _version, _count, _index = -1;
        private T? _current;

        internal Enumerator(LiveList<T> list, bool restarts) =>
            (_list, _restarts, _version, _count) = (list, restarts, list._version, list.Count);

        public Enumerator GetEnumerator() => this;

        public readonly T Current => _current!;

        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (_version != _list._version)
                UpdateIndex();
            _current = ++_index < _list.Count ? _list[_index] : null;
            return _current != null;
        }

        private void UpdateIndex()
        {
            if (_restarts)
                _index = -1;
            else if (_index >= 0)
                _index = Math.Min(LastIndex(), _list.Count - 1);
            (_version, _count) = (_list._version, _list.Count);
        }

        /// <summary>
        /// The index after which the enumeration continues: that of the current item, or its old one if the item was moved or removed.
        /// </summary>
        private readonly int LastIndex()
        {
            var index = _list.IndexOf(_current!);
            if (index >= 0 && _list.Count != _count)
                return index;
            return index >= 0 && index <= _index ? _index : _index - 1;
        }

        public void Reset() => _index = -1;

        public readonly void Dispose() { }
    }
}

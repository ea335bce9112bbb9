using System.Collections;

namespace Skirmish.Engine;

/// <summary>A list that may change while it is walked: whoever is called on the way may add, remove and move.</summary>
public sealed class LiveList<T> : IReadOnlyList<T> where T : class
{
    private T[] _items = [];
    private int _version;

    public int Count { get; private set; }

    public T this[int index] => _items.AsSpan(0, Count)[index];

    internal int IndexOf(T item) => Array.IndexOf(_items, item, 0, Count);

    /// <summary>Beyond the end means at the end.</summary>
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

    public Walk GetEnumerator() => new(this, false);

    /// <summary>Begins anew after every change, so that nothing is missed; the caller passes over what it did already.</summary>
    internal Walk Again => new(this, true);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Walk : IEnumerator<T>
    {
        private readonly LiveList<T> _list;
        private readonly bool _again;
        private int _version;
        private int _index = -1;

        internal Walk(LiveList<T> list, bool again) => (_list, _again, _version) = (list, again, list._version);

        public Walk GetEnumerator() => this;

        public readonly T Current => _list[_index];

        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (_again && _version != _list._version)
                (_version, _index) = (_list._version, -1);
            return ++_index < _list.Count;
        }

        public void Reset() => _index = -1;

        public readonly void Dispose() { }
    }
}

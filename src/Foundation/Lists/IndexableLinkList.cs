using System.Collections;

namespace Skirmish.Foundation;

/// <summary>
/// A linked list in an array. Elements store their slot, which never changes, so adding and removing take constant time. Nothing
/// can be removed while <see cref="Foreach"/> or <see cref="FindFirst"/> is running.
/// </summary>
/// <remarks>
/// All slots form a ring: first the elements from the start slot on, then the free slots from the end slot on. The end slot is
/// always free, so an enumeration stops at the first slot without data.
/// </remarks>
public sealed class IndexableLinkList<T> : IEnumerable<T> where T : class, IIndexable
{
    private const int DefaultCapicity = 8;

    private LinkedData[] _slots;
    private int _start;
    private int _end;
    private int _lockDepth;

    public IndexableLinkList(int capicity = DefaultCapicity)
    {
        _slots = new LinkedData[Math.Max(capicity, DefaultCapicity)];
        LinkRing();
    }

    public bool Empty => _start == _end;
    public T? First => _slots[_start].Data;
    public bool CanRemove => _lockDepth == 0;

    public T? this[int index] => IsInside(index) ? _slots[index].Data : null;

    /// <summary>Adds the element at the end of the list, in a certain slot if an index is given.</summary>
    public bool Add(T? data, int index = -1)
    {
        if (data == null)
            return false;
        return index == -1 ? AddEnd(data) : AddAtIndex(data, index);
    }

    public bool AddEnd(T data)
    {
        if (_slots[_end].NextIndex == _start)
            EnsureCapicity(2 * _slots.Length);

        Store(data, _end);
        _end = _slots[_end].NextIndex;
        return true;
    }

    /// <summary>Adds the element at the end of the list, in this slot. Returns false if the slot is in use.</summary>
    public bool AddAtIndex(T data, int index)
    {
        if (index < 0)
            return false;
        if (index == _end)
            return AddEnd(data);
        if (index >= _slots.Length)
            EnsureCapicity(Math.Max(index + 1, 2 * _slots.Length));
        if (_slots[index].Data != null)
            return false;

        var wasEmpty = Empty;
        Store(data, index);
        MoveBeforeEnd(index);
        if (wasEmpty)
            _start = index;
        return true;
    }

    public void EnsureCapicity(int cap)
    {
        var first = _slots.Length;
        if (first >= cap)
            return;

        Array.Resize(ref _slots, cap);
        for (var i = first; i < cap; i++)
            (_slots[i].PrevIndex, _slots[i].NextIndex) = (i - 1, i + 1);

        // Inserts the new slots after the end slot.
        var next = _slots[_end].NextIndex;
        Join(_end, first);
        Join(cap - 1, next);
    }

    public bool Remove(T? t) => t != null && this[t.Index] == t && RemoveAt(t.Index);

    public bool RemoveAt(int index)
    {
        if (!CanRemove || this[index] is not { } data)
            return false;

        data.Index = -1;
        _slots[index].Data = null;
        if (index == _start)
        {
            _start = _slots[index].NextIndex;
            return true;
        }

        MoveBeforeEnd(index);
        _end = index;
        return true;
    }

    public bool RemoveWhere(Predicate<T> pred)
    {
        if (!CanRemove)
            return false;

        var index = _start;
        while (_slots[index].Data is { } data)
        {
            var next = _slots[index].NextIndex;
            if (pred(data))
                RemoveAt(index);
            index = next;
        }

        return true;
    }

    /// <summary>If <paramref name="resetLink"/> is true, slots will be used in ascending order again.</summary>
    public bool Clear(bool resetLink)
    {
        if (!CanRemove)
            return false;

        for (var index = _start; _slots[index].Data is { } data; index = _slots[index].NextIndex)
        {
            data.Index = -1;
            _slots[index].Data = null;
        }

        _start = _end = 0;
        if (resetLink)
            LinkRing();
        return true;
    }

    /// <summary>The previous element.</summary>
    public T? GetLast(T? node) => node == null || node.Index == _start ? null : _slots[_slots[node.Index].PrevIndex].Data;

    public T? GetNext(T? node) => node == null ? null : _slots[_slots[node.Index].NextIndex].Data;

    public void Foreach(Action<T> action)
    {
        _lockDepth++;
        try
        {
            foreach (var data in this)
                action(data);
        }
        finally
        {
            _lockDepth--;
        }
    }

    public T? FindFirst(Predicate<T> pred)
    {
        _lockDepth++;
        try
        {
            foreach (var data in this)
                if (pred(data))
                    return data;
            return null;
        }
        finally
        {
            _lockDepth--;
        }
    }

    public Enumerator GetEnumerator() => new(this);
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private bool IsInside(int index) => (uint)index < (uint)_slots.Length;

    private void Store(T data, int index)
    {
        data.Index = index;
        _slots[index].Data = data;
    }

    private void LinkRing()
    {
        for (var i = 1; i < _slots.Length; i++)
            Join(i - 1, i);
        Join(_slots.Length - 1, 0);
    }

    private void MoveBeforeEnd(int index)
    {
        Join(_slots[index].PrevIndex, _slots[index].NextIndex);
        Join(_slots[_end].PrevIndex, index);
        Join(index, _end);
    }

    private void Join(int prev, int next)
    {
        _slots[prev].NextIndex = next;
        _slots[next].PrevIndex = prev;
    }

    private struct LinkedData
    {
        public T? Data;
        public int PrevIndex;
        public int NextIndex;
    }

    public struct Enumerator(IndexableLinkList<T> list) : IEnumerator<T>
    {
        private int _index = -1;

        public T Current { get; private set; } = null!;
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (_index == list._end)
                return false;

            _index = _index < 0 ? list._start : list._slots[_index].NextIndex;
            Current = list._slots[_index].Data!;
            return _index != list._end;
        }

        public void Reset() => _index = -1;
        public readonly void Dispose() { }
    }
}

/*
 * Stores version-checked handles in a growing array, of which only the first Count slots are
 * items. Every read goes through a handle, which compares the version it stored with the object's
 * current one, so an item turns null without any call to this list. Adding and inserting overwrite
 * slots through Set, which captures the current version. Removing and trimming move handles
 * forward and lower Count, leaving old handles in the slots behind it.
 */
using System.Collections;

namespace Skirmish.Foundation;

/// <summary>
/// A list of handles to pooled objects. Recycled objects are null, but count as items until <see cref="Trim"/> removes them.
/// Indexes are not checked against <see cref="Count"/>.
/// </summary>
public sealed class PoolObjectHandleList<T> : IList<T?> where T : class, IVersionObject
{
    private const int DefaultCapacity = 32;

    private PoolObjectHandle<T>[] _handles;

    public PoolObjectHandleList() : this(DefaultCapacity) { }
    public PoolObjectHandleList(int capacity) => _handles = new PoolObjectHandle<T>[capacity];

    public int Count { get; private set; }
    public int Capacity => _handles.Length;
    public bool IsReadOnly => false;

    public T? this[int index]
    {
        get => _handles[index].Value;
        set => _handles[index].Set(value);
    }

    public void Add(T? item)
    {
        EnsureCapacity(Count + 1);
        _handles[Count++].Set(item);
    }

    public void Insert(int index, T? item)
    {
        EnsureCapacity(Count + 1);
        Array.Copy(_handles, index, _handles, index + 1, Count - index);
        _handles[index].Set(item);
        Count++;
    }

    public bool Remove(T? item)
    {
        var index = IndexOf(item);
        if (index < 0)
            return false;

        RemoveAt(index);
        return true;
    }

    public void RemoveAt(int index) => RemoveRange(index, 1);

    /// <summary>
    /// Count is lowered first, so Count - index is the number of handles behind the removed range.
    /// With 5 items, RemoveRange(1, 2) sets Count to 3 and copies 2 handles from index 3 to index
    /// 1.
    /// </summary>
    public void RemoveRange(int index, int count)
    {
        Count -= count;
        Array.Copy(_handles, index + count, _handles, index, Count - index);
    }

    /// <summary>Removes the handles of recycled objects. The others keep their order.</summary>
    public void Trim()
    {
        // Never exceeds i, so a handle is only overwritten after it was checked.
        var validCount = 0;
        for (var i = 0; i < Count; i++)
            if (_handles[i].HasValue)
                _handles[validCount++] = _handles[i];
        Count = validCount;
    }

    public void Clear()
    {
        Array.Clear(_handles);
        Count = 0;
    }

    /// <summary>Does not clear the slots, so references to the objects remain.</summary>
    public void FastClear() => Count = 0;

    public bool Contains(T? item) => IndexOf(item) >= 0;

    /// <summary>
    /// Null matches the first item that is null or recycled. An object that was recycled and reused
    /// is only found through a handle set since then.
    /// </summary>
    public int IndexOf(T? item)
    {
        for (var i = 0; i < Count; i++)
            if (_handles[i].Value == item)
                return i;
        return -1;
    }

    /// <summary>Copies as many items as fit into the array.</summary>
    public void CopyTo(T?[] array, int arrayIndex)
    {
        var count = Math.Min(Count, array.Length - arrayIndex);
        for (var i = 0; i < count; i++)
            array[arrayIndex + i] = _handles[i].Value;
    }

    public void EnsureCapacity(int min)
    {
        if (Capacity >= min)
            return;

        var doubled = 2 * Capacity;
        // Doubling a capacity of 0 gives 0, so the first Add then allocates 32 slots.
        Array.Resize(ref _handles, doubled >= min ? doubled : Math.Max(DefaultCapacity, min));
    }

    public Enumerator GetEnumerator() => new(this);
    IEnumerator<T?> IEnumerable<T?>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(PoolObjectHandleList<T> list) : IEnumerator<T?>
    {
        private int _index = -1;

        public readonly T? Current => list[_index];
        readonly object? IEnumerator.Current => Current;

        /// <summary>
        /// Reads Count at each step, so items appended during a loop are visited too.
        /// </summary>
        public bool MoveNext() => ++_index < list.Count;
        public readonly void Reset() => throw new NotSupportedException();
        public readonly void Dispose() { }
    }
}

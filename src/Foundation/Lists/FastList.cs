using System.Collections;

namespace Skirmish.Foundation;

/// <summary>A container that can pour its items into a list that the caller reuses.</summary>
public interface FastEnumerable<T>
{
    /// <summary>Empties <paramref name="output"/> and fills it with the items.</summary>
    void Enumerate(FastList<T> output);
}

/// <summary>
/// The list of hot paths: an open array and a count, with no checks beyond the array's own bounds. Slots from
/// <see cref="Count"/> on may hold stale items; callers keep their indexes below it and test it before popping.
/// </summary>
public sealed class FastList<T> : IList<T>, FastEnumerable<T>
{
    public const int DefaultCapacity = 8;

    public FastList() : this(DefaultCapacity) { }
    public FastList(int startCapacity) => InnerArray = new T[startCapacity];

    /// <summary>Takes the array itself, full.</summary>
    public FastList(T[] startArray)
    {
        InnerArray = startArray;
        Count = startArray.Length;
    }

    /// <summary>Copies the whole storage, so that the count is the other's capacity. To copy items, use CopyTo.</summary>
    public FastList(FastList<T> copyList) : this((T[])copyList.InnerArray.Clone()) { }

    /// <summary>Its length is the capacity; the items are its first <see cref="Count"/> slots.</summary>
    public T[] InnerArray { get; private set; }

    public int Count { get; private set; }
    public bool IsReadOnly => false;

    public T this[int index]
    {
        get => InnerArray[index];
        set => InnerArray[index] = value;
    }

    /// <summary>Starts over with new storage.</summary>
    public void Initialize(int cap)
    {
        InnerArray = new T[cap];
        Count = 0;
    }

    public void EnsureCapacity(int min)
    {
        if (InnerArray.Length >= min)
            return;

        var grown = InnerArray;
        Array.Resize(ref grown, Math.Max(2 * grown.Length, min));
        InnerArray = grown;
    }

    public void Add(T item)
    {
        EnsureCapacity(Count + 1);
        InnerArray[Count++] = item;
    }

    public void AddRange(FastList<T> items) => AddRange(items.InnerArray, 0, items.Count);
    public void AddRange(T[] items) => AddRange(items, 0, items.Length);

    public void AddRange(T[] items, int startIndex, int count)
    {
        // One slot to spare: meshes are built on the inner array and see its length.
        EnsureCapacity(Count + count + 1);
        Array.Copy(items, startIndex, InnerArray, Count, count);
        Count += count;
    }

    public void Insert(int index, T item)
    {
        EnsureCapacity(Count + 1);
        Array.Copy(InnerArray, index, InnerArray, index + 1, Count - index);
        InnerArray[index] = item;
        Count++;
    }

    public bool Remove(T item)
    {
        var index = IndexOf(item);
        if (index < 0)
            return false;

        RemoveAt(index);
        return true;
    }

    public void RemoveAt(int index)
    {
        InnerArray[index] = default!;
        RemoveRange(index, 1);
    }

    public void RemoveRange(int index, int count)
    {
        Count -= count;
        Array.Copy(InnerArray, index + count, InnerArray, index, Count - index);
    }

    /// <summary>Removes in constant time: the last item takes the place of the removed one.</summary>
    public void FastRemoveAt(int index)
    {
        Count--;
        InnerArray[index] = InnerArray[Count];
        InnerArray[Count] = default!;
    }

    public bool FastRemove(T item)
    {
        var index = IndexOf(item);
        if (index < 0)
            return false;

        FastRemoveAt(index);
        return true;
    }

    public T PopLast() => InnerArray[--Count];

    public int IndexOf(T item) => Array.IndexOf(InnerArray, item, 0, Count);
    public bool Contains(T item) => IndexOf(item) >= 0;

    /// <summary>Forgets the items but leaves them in their slots.</summary>
    public void Clear() => Count = 0;

    /// <summary>Forgets the items and lets go of them.</summary>
    public void DeepClear()
    {
        Array.Clear(InnerArray);
        Count = 0;
    }

    public void Reverse() => Array.Reverse(InnerArray, 0, Count);

    public T[] TrimmedArray => ToArray();
    public T[] ToArray() => InnerArray[..Count];

    public void CopyTo(T[] array, int arrayIndex) => Array.Copy(InnerArray, 0, array, arrayIndex, Count);

    /// <summary>Makes the target hold these items, with at least this capacity.</summary>
    public void CopyTo(FastList<T> target)
    {
        target.EnsureCapacity(InnerArray.Length);
        CopyTo(target.InnerArray, 0);
        target.Count = Count;
    }

    public void Enumerate(FastList<T> output)
    {
        output.Clear();
        output.AddRange(this);
    }

    public override string ToString() => Count == 0 ? base.ToString()! : $"{base.ToString()}: {string.Join(", ", this)}";

    public Enumerator GetEnumerator() => new(this);
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Reads count and items as it goes: what is added meanwhile is visited too.</summary>
    public struct Enumerator(FastList<T> list) : IEnumerator<T>
    {
        private int _index = -1;

        public readonly T Current => list.InnerArray[_index];
        readonly object? IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (_index + 1 < list.Count)
            {
                _index++;
                return true;
            }

            Dispose();
            return false;
        }

        // A walk that has ended stays ended, even if the list grows afterwards.
        public void Dispose() => _index = int.MaxValue - 1;
        public readonly void Reset() => throw new NotSupportedException();
    }
}

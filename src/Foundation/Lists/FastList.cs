using System.Collections;

namespace Skirmish.Foundation;

/// <summary>A collection that can copy its items to a reusable list.</summary>
public interface FastEnumerable<T>
{
    /// <summary>Replaces the content of <paramref name="output"/> with the items.</summary>
    void Enumerate(FastList<T> output);
}

/// <summary>
/// A list for performance-critical code. It gives access to its array, and does not check indexes against <see cref="Count"/>.
/// Slots after the last item may contain old items.
/// </summary>
public sealed class FastList<T> : IList<T>, FastEnumerable<T>
{
    public const int DefaultCapacity = 8;

    public FastList() : this(DefaultCapacity) { }
    public FastList(int startCapacity) => InnerArray = new T[startCapacity];

    /// <summary>Uses the array itself, without copying it.</summary>
    public FastList(T[] startArray)
    {
        InnerArray = startArray;
        Count = startArray.Length;
    }

    /// <summary>Copies the whole array, so the new count is the other list's capacity. Use CopyTo to copy the items only.</summary>
    public FastList(FastList<T> copyList) : this((T[])copyList.InnerArray.Clone()) { }

    /// <summary>The items are in the first <see cref="Count"/> slots.</summary>
    public T[] InnerArray { get; private set; }

    public int Count { get; private set; }
    public bool IsReadOnly => false;

    public T this[int index]
    {
        get => InnerArray[index];
        set => InnerArray[index] = value;
    }

    /// <summary>Replaces the array and removes all items.</summary>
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
        // One spare slot, so that the next Add does not have to grow the array.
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

    /// <summary>Removes an item in constant time by moving the last item to its place.</summary>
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

    /// <summary>Does not clear the slots, so references to removed items remain.</summary>
    public void Clear() => Count = 0;

    /// <summary>Removes all items and clears their slots.</summary>
    public void DeepClear()
    {
        Array.Clear(InnerArray);
        Count = 0;
    }

    public void Reverse() => Array.Reverse(InnerArray, 0, Count);

    public T[] TrimmedArray => ToArray();
    public T[] ToArray() => InnerArray[..Count];

    public void CopyTo(T[] array, int arrayIndex) => Array.Copy(InnerArray, 0, array, arrayIndex, Count);

    /// <summary>Replaces the target's content with these items.</summary>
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

    /// <summary>Allows changes during the enumeration: items that are added meanwhile are included.</summary>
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

        // After the end, the enumerator stays at the end, even if items are added.
        public void Dispose() => _index = int.MaxValue - 1;
        public readonly void Reset() => throw new NotSupportedException();
    }
}

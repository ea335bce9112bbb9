namespace Skirmish.Foundation;

/// <summary>A stack based on <see cref="FastList{T}"/>. The caller must check Count before removing an item.</summary>
public sealed class FastStack<T>(int startCapacity)
{
    public const int DefaultCapacity = 8;

    private readonly FastList<T> _items = new(startCapacity);

    public FastStack() : this(DefaultCapacity) { }

    /// <summary>The first pushed item is in slot 0.</summary>
    public T[] InnerArray => _items.InnerArray;

    public int Count => _items.Count;
    public int Capacity => InnerArray.Length;

    /// <summary>Index 0 is the first pushed item.</summary>
    public T this[int index]
    {
        get => _items[index];
        set => _items[index] = value;
    }

    public void EnsureCapacity(int min) => _items.EnsureCapacity(min);

    public void Push(T item) => _items.Add(item);
    public T Pop() => _items.PopLast();
    public T Peek() => _items[Count - 1];

    public void Clear() => _items.DeepClear();

    /// <summary>Does not clear the slots, so references to removed items remain.</summary>
    public void FastClear() => _items.Clear();

    public override string ToString() => Count == 0 ? base.ToString()! : $"{base.ToString()}: {string.Join(", ", _items)}";
}

namespace Skirmish.Foundation;

/// <summary>A last-in first-out <see cref="FastList{T}"/>. Test Count before taking an item.</summary>
public sealed class FastStack<T>(int startCapacity)
{
    public const int DefaultCapacity = 8;

    private readonly FastList<T> _items = new(startCapacity);

    public FastStack() : this(DefaultCapacity) { }

    /// <summary>The bottom is in slot 0.</summary>
    public T[] InnerArray => _items.InnerArray;

    public int Count => _items.Count;
    public int Capacity => InnerArray.Length;

    /// <summary>Counted from the bottom.</summary>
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

    /// <summary>Leaves the items in their slots.</summary>
    public void FastClear() => _items.Clear();

    public override string ToString() => Count == 0 ? base.ToString()! : $"{base.ToString()}: {string.Join(", ", _items)}";
}

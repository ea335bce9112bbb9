namespace Skirmish.Foundation;

/// <summary>
/// A hash table with a fixed size that does not allocate after construction. Keys are only compared by their hash codes.
/// </summary>
public sealed class FastDictionary<TKey, TValue> where TKey : notnull
{
    public const int MaxItems = 4096;

    // Number of adjacent slots for a hash. If all are taken, the value cannot be added.
    private const int CollisionDepth = 5;

    private readonly ulong[] _used = new ulong[MaxItems / 64];
    private readonly int[] _hashes = new int[MaxItems];
    private readonly TValue[] _values = new TValue[MaxItems];

    public TValue this[TKey key] =>
        TryGetValue(key, out var value) ? value : throw new IndexOutOfRangeException($"There is no '{key}'.");

    /// <summary>Returns false if the key already exists or there is no free slot. An existing value is not changed.</summary>
    public bool Add(TKey key, TValue value)
    {
        var hash = key.GetHashCode();
        if (Find(hash) >= 0)
            return false;

        for (var i = 0; i < CollisionDepth; i++)
        {
            var slot = SlotOf(hash, i);
            if (IsUsed(slot))
                continue;

            Utility.SetBitTrue(ref _used[slot / 64], slot);
            _hashes[slot] = hash;
            _values[slot] = value;
            return true;
        }

        return false;
    }

    public bool Remove(TKey key)
    {
        var slot = Find(key.GetHashCode());
        if (slot < 0)
            return false;

        Utility.SetBitFalse(ref _used[slot / 64], slot);
        return true;
    }

    public bool ContainsKey(TKey key) => Find(key.GetHashCode()) >= 0;

    public bool TryGetValue(TKey key, out TValue output)
    {
        var slot = Find(key.GetHashCode());
        output = slot < 0 ? default! : _values[slot];
        return slot >= 0;
    }

    private int Find(int hash)
    {
        for (var i = 0; i < CollisionDepth; i++)
        {
            var slot = SlotOf(hash, i);
            if (IsUsed(slot) && _hashes[slot] == hash)
                return slot;
        }

        return -1;
    }

    private static int SlotOf(int hash, int attempt) => (hash + attempt) & (MaxItems - 1);

    private bool IsUsed(int slot) => Utility.GetBitTrue(_used[slot / 64], slot);
}

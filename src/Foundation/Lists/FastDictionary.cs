namespace Skirmish.Foundation;

/// <summary>
/// A table of fixed size that never allocates after construction. It knows a key by its hash code alone: two keys with
/// equal hash codes are one key.
/// </summary>
public sealed class FastDictionary<TKey, TValue> where TKey : notnull
{
    public const int MaxItems = 4096;

    // A value lies in one of this many neighbouring slots; when all are taken, the table takes no more under that key.
    private const int CollisionDepth = 5;

    private readonly ulong[] _used = new ulong[MaxItems / 64];
    private readonly int[] _hashes = new int[MaxItems];
    private readonly TValue[] _values = new TValue[MaxItems];

    public TValue this[TKey key] =>
        TryGetValue(key, out var value) ? value : throw new IndexOutOfRangeException($"There is no '{key}'.");

    /// <summary>False when the key is there already, with its value unchanged, or when there is no room for it.</summary>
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

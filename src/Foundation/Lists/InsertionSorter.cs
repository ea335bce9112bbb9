namespace Skirmish.Foundation;

/// <summary>
/// Sorts in place, and equal items keep their order: the result is the same on every machine, which the simulation needs
/// and <c>List.Sort</c> does not promise. Meant for a few dozen items. Without a comparer the order is ascending.
/// </summary>
public static class InsertionSorter
{
    public static void InsertionSort<T>(IList<T> list, Comparison<T> comparison)
    {
        for (var i = 1; i < list.Count; i++)
        {
            var item = list[i];
            var hole = i;
            for (; hole > 0 && comparison(list[hole - 1], item) > 0; hole--)
                list[hole] = list[hole - 1];
            list[hole] = item;
        }
    }

    public static void InsertionSort<T>(IList<T> list, IComparer<T>? comparer = null) =>
        InsertionSort(list, (comparer ?? Comparer<T>.Default).Compare);

    /// <summary>Sorts the keys; <paramref name="list"/> follows their moves.</summary>
    public static void InsertionSort<TKey, TValue>(IList<TKey> keyList, IList<TValue> list, Comparison<TKey> comparison)
    {
        for (var i = 1; i < keyList.Count; i++)
        {
            var (key, value) = (keyList[i], list[i]);
            var hole = i;
            for (; hole > 0 && comparison(keyList[hole - 1], key) > 0; hole--)
                (keyList[hole], list[hole]) = (keyList[hole - 1], list[hole - 1]);
            (keyList[hole], list[hole]) = (key, value);
        }
    }

    public static void InsertionSort<TKey, TValue>(
        IList<TKey> keyList, IList<TValue> list, IComparer<TKey>? comparer = null) =>
        InsertionSort(keyList, list, (comparer ?? Comparer<TKey>.Default).Compare);

    /// <summary>Sorts <paramref name="len"/> keys from <paramref name="offset"/> on; the values follow their moves.</summary>
    public static void InsertionSort<TKey, TValue>(
        TKey[] keyAry, TValue[] valAry, int offset, int len, IComparer<TKey>? comparer = null)
    {
        comparer ??= Comparer<TKey>.Default;
        for (var i = offset + 1; i < offset + len; i++)
        {
            var (key, value) = (keyAry[i], valAry[i]);
            var hole = i;
            for (; hole > offset && comparer.Compare(keyAry[hole - 1], key) > 0; hole--)
                (keyAry[hole], valAry[hole]) = (keyAry[hole - 1], valAry[hole - 1]);
            (keyAry[hole], valAry[hole]) = (key, value);
        }
    }
}

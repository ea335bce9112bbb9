namespace Skirmish.Foundation;

/// <summary>
/// A stable sort in place. Stable means that equal items keep their order, so the result is the same on all machines. The
/// simulation depends on this, and <c>List.Sort</c> does not guarantee it. Only efficient for a few dozen items. Sorts in ascending
/// order if there is no comparer.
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

    /// <summary>Sorts the keys, and moves the items of <paramref name="list"/> accordingly.</summary>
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

    /// <summary>
    /// Sorts <paramref name="len"/> keys starting at <paramref name="offset"/>, and moves the values accordingly.
    /// </summary>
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

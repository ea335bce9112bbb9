/*
 * Checks that insertion sort is stable, moves values along with their keys and respects a range.
 * The three forms of the call must give the same result.
 */
namespace Skirmish.Foundation.Tests;

public class InsertionSorterTests
{
    private static readonly int[] Keys = [3, 1, 3, 2, 1];

    public static TheoryData<string, Action<int[], char[]>> Forms => new()
    {
        { "comparison", (keys, values) => InsertionSorter.InsertionSort(keys, values, (a, b) => a.CompareTo(b)) },
        { "comparer", (keys, values) => InsertionSorter.InsertionSort<int, char>(keys, values) },
        { "range", (keys, values) => InsertionSorter.InsertionSort(keys, values, 0, keys.Length) },
    };

    [Theory]
    [MemberData(nameof(Forms))]
    public void Values_follow_their_keys_and_equal_keys_keep_their_order(string _, Action<int[], char[]> sort)
    {
        // Sorting works in place, so the shared keys are copied first.
        int[] keys = [.. Keys];
        char[] values = ['a', 'b', 'c', 'd', 'e'];
        sort(keys, values);

        Assert.Equal([1, 1, 2, 3, 3], keys);
        // The keys 3 1 3 2 1 carry a to e: both 1s give b, e, the 2 gives d, and the 3s give a, c.
        Assert.Equal("bedac", new string(values));
    }

    [Fact]
    public void Only_the_given_range_is_sorted()
    {
        int[] keys = [.. Keys];
        // Starts at index 1 and covers three items, so 1, 3, 2 becomes 3, 2, 1 and the ends stay
        // put.
        InsertionSorter.InsertionSort(keys, new string[5], 1, 3, Comparer<int>.Create((a, b) => b - a));
        Assert.Equal([3, 3, 2, 1, 1], keys);
    }

    [Fact]
    public void A_list_is_sorted_stably_in_any_order()
    {
        FastList<string> names = ["bb", "a", "cc", "d"];
        // Longer names come first, and names of equal length keep their order.
        InsertionSorter.InsertionSort(names, (a, b) => b.Length - a.Length);
        Assert.Equal(["bb", "cc", "a", "d"], names);

        InsertionSorter.InsertionSort(names);
        Assert.Equal(["a", "bb", "cc", "d"], names);
    }
}
